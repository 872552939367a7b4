#pragma once

#include "engine/base/geometry.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// A picture stretched between two objects, or from one to the pointer, for as long as it is shown: its
// rectangle becomes as wide as they are apart and keeps its height.
class Strand : public Component {
    BOOST_DESCRIBE_CLASS(Strand, (Component), (), (), (_from, _to, _gap))

public:
    void Tie(SceneObject& from, SceneObject& to);
    void TieToPointer(SceneObject& from);
    void Untie();  // it stays as it lies, or is stretched by hand

    void SetGap(float gap) { _gap = gap; }

    virtual void Stretch(Vec2 from, Vec2 to);  // in the world

protected:
    void OnEnabled() override { Follow(); }
    void OnLateUpdate() override { Follow(); }

private:
    void Follow();

    Ref<SceneObject> _from, _to;  // without the second one it ends at the pointer
    float _gap = 0;               // between its ends and the middles of two objects
};

// A strand of some length, which hangs through where that is more than needed. The LineRenderer beside it draws it.
class Wire final : public Strand {
    BOOST_DESCRIBE_CLASS(Wire, (Strand), (), (), (_length))

public:
    void Stretch(Vec2 from, Vec2 to) override;

private:
    float _length = 0;
};
