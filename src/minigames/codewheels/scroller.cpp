#include "minigames/codewheels/scroller.h"

#include "engine/animation/tween.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/around.h"
#include "kits/sounds.h"

#include <cmath>

namespace MG::MgTraps {

// ---- a button

void DirectionButton::SetInput(bool state) {
    if (auto* collider = Object().Get<Collider2D>()) collider->SetEnabled(state);
    if (auto* image = Object().Get<Image>()) image->SetRaycastTarget(state);
}

void DirectionButton::OnPointerClick(const PointerEvent&) {
    PlayIfSet(_clickSound);
    OnMouseClick(*this);
}

// ---- a wheel

static void SetHeight(const Ref<SceneObject>& object, float height) {
    const Vec3 place = object->LocalPosition();
    object->SetLocalPosition({place.x, height, place.z});
}

void Scroller::Init() {
    const auto& [slider, top, bottom, holders] = _internalSettings;
    _sliderHeight = slider->LocalPosition().y;
    _topHeight = top->LocalPosition().y;
    _bottomHeight = bottom->LocalPosition().y;
    _offset = std::abs(_bottomHeight);
    for (const auto& half : {top, bottom}) half->SetActive(true);  // the second one can't be seen at first
    for (const auto& button : {_upButton, _downButton}) button->Init();
    _upButton->OnMouseClick.Add(this, &Scroller::PressUp);
    _downButton->OnMouseClick.Add(this, &Scroller::PressDown);
}

void Scroller::SetInput(bool state) {
    for (const auto& button : {_upButton, _downButton}) button->SetInput(state);
}

void Scroller::SetNewSprite(int holder, int index) {
    SceneObject& picture = *Appear(_internalSettings.PlaceHolders[holder]);
    picture.Need<Pictured>().SetSprite(_images[Around(_images, index)]);
    if (auto* image = picture.Get<Image>()) image->SetNativeSize();
}

void Scroller::SetValue(int index) {
    SetHeight(_internalSettings.Slider, _sliderHeight);
    SetHeight(_internalSettings.Top, _topHeight);
    SetHeight(_internalSettings.Bottom, _bottomHeight);
    _currentIndex = index;
    for (int i = 0; i < 4; ++i) SetNewSprite(i, index + i);
}

Routine Scroller::Scroll(int steps) {
    if (steps < 0) {  // what comes from above
        SetHeight(_internalSettings.Bottom, _topHeight + _offset);
        SetNewSprite(2, _currentIndex - 2);
        SetNewSprite(3, _currentIndex - 1);
    }
    const float height = _sliderHeight + _offset / 2 * static_cast<float>(steps);
    co_await Tween::MoveLocalY(_internalSettings.Slider, height, SCROLL_TIME).TiedTo(_internalSettings.Slider);
}

}  // namespace MG::MgTraps

REGISTER_COMPONENT(MG::MgTraps::DirectionButton);
REGISTER_COMPONENT(MG::MgTraps::Scroller);
