#pragma once

#include "engine/drawing/drawable.h"
#include "engine/input/pointer_events.h"

#include <boost/describe/class.hpp>

class Graphic;

// Shows and lets press what lies below its object only within the object's UiRect.
class RectMask final : public Component, public IMask, public IHitFilter {
    BOOST_DESCRIBE_CLASS(RectMask, (Component), (), (), (_padding))

public:
    const Vec4& Padding() const { return _padding; }  // left, bottom, right, top
    void SetPadding(const Vec4& padding) { _padding = padding; }

    void Open(Painter& painter) const override;
    void Close(Painter& painter) const override;
    bool TakesHit(Vec2 world) const override;
    bool BelongsToLooks() const override { return true; }

private:
    Box Opening() const;

    Vec4 _padding;
};

// The same within the shape of the picture on its object: any shape, soft edges too, at a higher price.
class Mask final : public Component, public IMask, public IHitFilter {
    BOOST_DESCRIBE_CLASS(Mask, (Component), (SetShowMaskGraphic), (), (_showMaskGraphic, _isHole))

public:
    void SetShowMaskGraphic(bool show);

    void Open(Painter& painter) const override;
    void Close(Painter& painter) const override;
    bool TakesHit(Vec2 world) const override;
    bool BelongsToLooks() const override { return true; }

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void ShowGraphic(bool show) const;

    bool _showMaskGraphic = true;
    bool _isHole = false;  // shows what lies around the shape instead
};
