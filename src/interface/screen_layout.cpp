#include "interface/screen_layout.h"

#include "engine/drawing/camera.h"
#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"

namespace {

constexpr float LeastRoom = 80, WidthOfControls = 150;

float RoomBeside() {
    const View view = View::Current();
    return (view.WorldOnScreen().Size().x - view.World().Size().x) / 2 * (View::DesignHeight / 2) / view.size;
}

// A notch takes some of the room. What then doesn't fit reaches a little into the picture.
float MiddleOfRoom(bool isLeft) {
    const Box safe = Screen::Get().SafeArea();
    const float unit = Screen::Get().Size().y / View::DesignHeight;
    const float notch = (isLeft ? safe.min.x : Screen::Get().Size().x - safe.max.x) / unit;
    return std::max(RoomBeside() - notch, WidthOfControls) / 2;
}

}  // namespace

ScreenLayout::Shape ScreenLayout::Present() {
    return RoomBeside() >= LeastRoom ? Shape::Wide : Input::Get().IsTouch() ? Shape::Touched : Shape::Usual;
}

void ScreenLayout::OnCreated() {
    for (const WidePlace& place : _wide) {
        const UiRect& rect = *place.control;
        const SceneObject& object = rect.Object();
        _usual.push_back({rect.AnchorMin(), rect.AnchorMax(), rect.AnchoredPosition(), rect.SizeDelta(),
                          object.LocalScale(), object.LocalAngle()});
    }
}

void ScreenLayout::OnEnabled() {
    Screen::Get().OnResized.Add(this, &ScreenLayout::Apply);
    Apply();
}

void ScreenLayout::OnDisabled() { Screen::Get().OnResized.Remove(this, &ScreenLayout::Apply); }

void ScreenLayout::OnUpdate() {
    if (_shape != Present()) Apply();
}

void ScreenLayout::Apply() {
    const Shape former = std::exchange(_shape, Present());
    if (former != _shape)
        for (const LargePlace& place : _large) {
            const float scale = _shape == Shape::Usual ? 1 : place.scale;
            if (place.control) place.control->Object().SetLocalScale({scale, scale, 1});
        }
    if (former != Shape::Wide && _shape != Shape::Wide) return;
    for (std::size_t i = 0; i < _wide.size(); ++i) {
        if (!_wide[i].control) continue;
        PutBack(*_wide[i].control, _usual[i]);
        if (_shape == Shape::Wide) Put(*_wide[i].control, _wide[i]);
    }
}

void ScreenLayout::PutBack(UiRect& control, const UsualPlace& usual) {
    control.SetAnchors(usual.anchorMin, usual.anchorMax);
    control.SetSizeDelta(usual.size);
    control.SetAnchoredPosition(usual.at);
    control.Object().SetLocalScale(usual.scale);
    control.Object().SetLocalAngle(usual.angle);
}

void ScreenLayout::Put(UiRect& control, const WidePlace& place) {
    Vec2 from = control.AnchoredPosition();
    if (place.side != Beside::Nothing) {
        const bool isLeft = place.side == Beside::Left;
        const Vec2 edge{isLeft ? 0.f : 1.f, 0.5f};
        control.SetAnchors(edge, edge);
        from = {isLeft ? MiddleOfRoom(true) : -MiddleOfRoom(false), 0};
    }
    if (place.size != Vec2{}) control.SetSizeDelta(place.size);
    control.SetAnchoredPosition(from + place.at);
    control.Object().SetLocalScale({place.scale, place.scale, 1});
    control.Object().SetLocalAngle(place.angle);
}

REGISTER_COMPONENT(ScreenLayout);
