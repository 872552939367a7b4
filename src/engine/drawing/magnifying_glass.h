#pragma once

#include "engine/drawing/drawable.h"

#include <boost/describe/class.hpp>

// A glass: what lies behind it is seen in it as it is just now, larger, and with it what is OnlyMagnified. Its shape is
// that of the masks around it.
class MagnifyingGlass final : public Drawable {
    BOOST_DESCRIBE_CLASS(MagnifyingGlass, (Drawable), (), (), (_times))

public:
    void Draw(Painter& painter) override;

private:
    float _times = 1.25f;
};

// What is below its object can be seen only through a magnifier.
class OnlyMagnified final : public Component, public IMask {
    BOOST_DESCRIBE_CLASS(OnlyMagnified, (Component), (), (), ())

public:
    void Open(Painter& painter) const override;
    void Close(Painter& painter) const override;
    bool BelongsToLooks() const override { return true; }
};
