#include "interface/screen_layout.h"

#include "engine/drawing/camera.h"
#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/arranged.h"
#include "engine/ui/graphic.h"
#include "engine/ui/ui_rect.h"

#include <algorithm>
#include <limits>

namespace {

constexpr float LeastRoom = 80, WidthOfControls = 150, Narrow = 1200;

float Units(float world) { return world / View::Current().Unit(); }
float WidthOfPicture() { return Units(View::Current().World().Size().x); }
float RoomBeside() { return (Units(View::Current().WorldOnScreen().Size().x) - WidthOfPicture()) / 2; }

// A notch takes some of the room.
float SafeRoomBeside(bool isLeft) {
    const Box safe = Screen::Get().SafeArea();
    const float unit = Screen::Get().Size().y / View::DesignHeight;
    return RoomBeside() - (isLeft ? safe.min.x : Screen::Get().Size().x - safe.max.x) / unit;
}

// Until it reaches the edge of the screen. What only holds others has no edge that is seen.
float LargestScale(const UiRect& control) {
    if (!control.Object().Get<Graphic>()) return std::numeric_limits<float>::max();
    const Box screen = View::Current().WorldOnScreen(), box = control.WorldBox();
    const float middle = control.Object().Position().x;
    if (middle <= screen.min.x || middle >= screen.max.x)
        return std::numeric_limits<float>::max();  // it is to slide in
    const float left = (middle - screen.min.x) / std::max(middle - box.min.x, 1.f);
    const float right = (screen.max.x - middle) / std::max(box.max.x - middle, 1.f);
    return std::max(std::min(left, right), 1.f);
}

// What then doesn't fit reaches a little into the picture.
float MiddleOfRoom(bool isLeft) { return std::max(SafeRoomBeside(isLeft), WidthOfControls) / 2; }

}  // namespace

bool ScreenLayout::IsWide() { return RoomBeside() >= LeastRoom; }
bool ScreenLayout::IsNarrow() { return WidthOfPicture() < Narrow; }

void ScreenLayout::OnCreated() {
    for (const auto* places : {&_wide, &_narrow})
        for (const ControlPlace& place : *places) {
            const UiRect& rect = *place.control;
            const SceneObject& object = rect.Object();
            _usual.push_back({place.control, rect.AnchorMin(), rect.AnchorMax(), rect.AnchoredPosition(),
                              rect.SizeDelta(), object.LocalScale(), object.LocalAngle(),
                              place.side != Beside::Nothing || place.at != Vec2{}});
        }
}

void ScreenLayout::OnEnabled() {
    Screen::Get().OnResized.Add(this, &ScreenLayout::Apply);
    Apply();
    OnUpdate();  // before anything grows to the size it has
}

void ScreenLayout::OnDisabled() { Screen::Get().OnResized.Remove(this, &ScreenLayout::Apply); }

const std::vector<ControlPlace>* ScreenLayout::PlacesNow() const {
    return IsWide() ? &_wide : IsNarrow() ? &_narrow : nullptr;
}

// The picture may change without the screen, and a finger come in place of the mouse.
void ScreenLayout::OnUpdate() {
    if (_present != PlacesNow()) Apply();
    Enlarge(IsWide() || Input::Get().IsTouch());
}

void ScreenLayout::Apply() {
    Enlarge(false);  // how large they may be depends on the screen
    const auto* places = PlacesNow();
    if (std::exchange(_present, places))
        for (const UsualPlace& usual : _usual) PutBack(usual);
    if (places)
        for (const ControlPlace& place : *places) Put(place);
}

void ScreenLayout::Enlarge(bool isLarge) {
    if (std::exchange(_isLarge, isLarge) == isLarge) return;
    Arrangement::Get().Update();  // the canvases may still have to follow the screen
    for (const auto& [control, largest] : _large) {
        if (!control) continue;
        control->Object().SetLocalScale({1, 1, 1});
        if (!isLarge) continue;
        const float scale = std::min(largest, LargestScale(*control));
        control->Object().SetLocalScale({scale, scale, 1});
    }
}

void ScreenLayout::PutBack(const UsualPlace& usual) {
    if (!usual.control) return;
    UiRect& rect = *usual.control;
    rect.SetAnchors(usual.anchorMin, usual.anchorMax);
    rect.SetSizeDelta(usual.size);
    if (usual.isMoved) rect.SetAnchoredPosition(usual.at);
    rect.Object().SetLocalScale(usual.scale);
    rect.Object().SetLocalAngle(usual.angle);
}

void ScreenLayout::Put(const ControlPlace& place) {
    if (!place.control) return;
    UiRect& rect = *place.control;
    Vec2 from = rect.AnchoredPosition();
    if (place.side != Beside::Nothing) {
        const bool isLeft = place.side != Beside::Right;
        const Vec2 edge{isLeft ? 0.f : 1.f, 0.5f};
        rect.SetAnchors(edge, edge);
        from = {place.side == Beside::LeftEdge ? SafeRoomBeside(true)
                : isLeft                       ? MiddleOfRoom(true)
                                               : -MiddleOfRoom(false),
                0};
    }
    if (place.size != Vec2{}) rect.SetSizeDelta(place.size);
    rect.SetAnchoredPosition(from + place.at);
    rect.Object().SetLocalScale({place.scale, place.scale, 1});
    rect.Object().SetLocalAngle(place.angle);
}

REGISTER_COMPONENT(ScreenLayout);
