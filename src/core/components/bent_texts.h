#pragma once

#include "engine/animation/curve.h"
#include "engine/base/event.h"
#include "engine/base/geometry.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class Text;

// Bends the line of text on its object along a curve. 0 is the text's left end and 1 its right one; the
// value is how far the letters are lifted.
class UITextWarp final : public Component {
    BOOST_DESCRIBE_CLASS(UITextWarp, (Component), (), (VertexCurve, CurveScale), ())

public:
    Curve VertexCurve{{{0, 0}, {0.25f, 2}, {0.5f, 0}, {0.75f, 2}, {1, 0}}};
    float CurveScale = 1;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override;

private:
    void Bend();

    Ref<Text> _text;
    Subscription _rebuilt;
    Curve _oldCurve;
    float _oldScale = 0;
};

// Leans the letters on its object: each corner moves by its height times the direction.
class UITextSkewer final : public Component {
    BOOST_DESCRIBE_CLASS(UITextSkewer, (Component), (), (), (skewDirection))

protected:
    void OnEnabled() override;

private:
    Vec3 skewDirection;
};
