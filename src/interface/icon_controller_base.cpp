#include "interface/icon_controller_base.h"

#include "core/localization.h"
#include "engine/animation/tween.h"
#include "engine/base/clock.h"
#include "engine/objects/scene_object.h"
#include "interface/interface_controller.h"

namespace {

constexpr float SCALE_TWEEN_TIME = 0.07f;
constexpr double LongestTap = 0.1;
constexpr float NameAfterTap = 1;  // seconds
constexpr Vec2 NamePlace{0, 50};   // above the icon

}  // namespace

SceneObject* IconControllerBase::Slot() const { return Object().Parent(); }

void IconControllerBase::Scale(float scale) {
    Tween::Scale(&Object(), scale, SCALE_TWEEN_TIME).TiedTo(Ref<const SceneObject>(Object()));
}

void IconControllerBase::ShowName(bool waits) {
    const std::string name = LocalizationController::GetLocalizedString("Inventory_items", Object().Name());
    InterfaceController::ShowPopup(name, Vec2(Object().Position()) + NamePlace, waits);
}

void IconControllerBase::OnPointerEnter(const PointerEvent&) {
    if (_isDragging) return;
    Scale(UPSCALE_VALUE);
    ShowName(true);
}

void IconControllerBase::OnPointerExit(const PointerEvent&) {
    if (_isDragging) return;
    Scale(DOWNSCALE_VALUE);
    InterfaceController::HidePopup();
}

void IconControllerBase::OnPointerDown(const PointerEvent&) { _pressedAt = Clock::Get().RealNow(); }

void IconControllerBase::OnPointerUp(const PointerEvent&) {
    if (Clock::Get().RealNow() - _pressedAt > LongestTap) return;
    ShowName(false);
    Tween::After(this, NameAfterTap, &InterfaceController::HidePopup).Unscaled();
}
