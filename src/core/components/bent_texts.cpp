#include "core/components/bent_texts.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"

#include <cmath>

// ---- along a curve

void UITextWarp::OnEnabled() {
    _text = Object().Get<Text>();
    if (!_text) return;
    VertexCurve.before = VertexCurve.after = CurveWrap::Once;
    _rebuilt = _text->OnRebuilt.Listen([this] { Bend(); });
    _text->MarkChanged();
}

void UITextWarp::OnDisabled() {
    _rebuilt.End();
    if (_text) _text->MarkChanged();
}

void UITextWarp::OnLateUpdate() {
    if (_text && (CurveScale != _oldScale || VertexCurve != _oldCurve)) _text->MarkChanged();
}

// Each letter is lifted as a whole, and turned about the middle of its foot to stand on the curve.
void UITextWarp::Bend() {
    _oldCurve = VertexCurve;
    _oldScale = CurveScale;
    const Box bounds = _text->Bounds();
    const float width = bounds.Size().x;
    if (width <= 0) return;
    const auto corners = _text->Corners();
    for (const Letter& letter : _text->Letters()) {
        if (!letter.isVisible) continue;
        const auto quad = corners.subspan(letter.firstCorner, 4);
        const Vec2 foot{(quad[0].x + quad[2].x) / 2, letter.pen.y};
        constexpr float Near = 0.001f;
        const float place = (foot.x - bounds.min.x) / width;
        const float lift = VertexCurve.At(place) * CurveScale;
        const float rise = VertexCurve.At(place + Near) * CurveScale - lift;
        const float degrees = std::atan2(rise, Near * width) * 180 / Pi;
        const Affine bent = Affine::FromPlace(foot + Vec2{0, lift}, degrees, {1, 1});
        for (Vec2& corner : quad) corner = bent.Point(corner - foot);
    }
    _text->ShowCorners();
}

// ---- leaning

void UITextSkewer::OnEnabled() {
    auto* text = Object().Get<Text>();
    if (!text) return;
    text->MarkChanged();
    text->Rebuild();
    for (Vec2& corner : text->Corners()) corner += Vec2{skewDirection.x, skewDirection.y} * corner.y;
    text->ShowCorners();
}

REGISTER_COMPONENT(UITextWarp);
REGISTER_COMPONENT(UITextSkewer);
