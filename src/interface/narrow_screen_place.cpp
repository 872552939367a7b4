#include "interface/narrow_screen_place.h"

#include "engine/drawing/camera.h"
#include "engine/drawing/screen.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

namespace {

constexpr float NarrowWidth = 1200;

}  // namespace

void NarrowScreenPlace::OnCreated() { _usualPlace = Object().LocalPosition(); }

void NarrowScreenPlace::OnEnabled() {
    Screen::Get().OnResized.Add(this, &NarrowScreenPlace::Apply);
    Apply();
}

void NarrowScreenPlace::OnDisabled() { Screen::Get().OnResized.Remove(this, &NarrowScreenPlace::Apply); }

void NarrowScreenPlace::Apply() {
    const bool isNarrow = View::Current().World().Size().x < NarrowWidth;
    Object().SetLocalPosition(isNarrow ? _place : _usualPlace);
}

REGISTER_COMPONENT(NarrowScreenPlace);
