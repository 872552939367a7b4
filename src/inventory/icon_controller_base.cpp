#include "inventory/icon_controller_base.h"

#include "core/localization.h"
#include "engine/objects/scene_object.h"
#include "interface/interface_controller.h"

namespace {

constexpr float SCALE_TWEEN_TIME = 0.07f;
constexpr float LongestTap = 0.1f, NameAfterTap = 1;  // seconds
constexpr Vec2 NamePlace{0, 50};                      // above the icon

}  // namespace

SceneObject* IconControllerBase::Slot() const { return Object().Parent(); }

std::string IconControllerBase::Name() const {
    return LocalizationController::GetLocalizedString("Inventory_items", Object().Name());
}

void IconControllerBase::Scale(float scale) {
    _currentScaleTween.Kill();
    _currentScaleTween = Tween::Scale(&Object(), scale, SCALE_TWEEN_TIME).TiedTo(Ref<const SceneObject>(Object()));
}

void IconControllerBase::OnPointerEnter(const PointerEvent&) {
    if (_isDragging) return;
    Scale(UPSCALE_VALUE);
    InterfaceController::ShowPopup(Name(), Vec2(Object().Position()) + NamePlace, true);
}

void IconControllerBase::OnPointerExit(const PointerEvent& event) {
    if (_isDragging) return;
    Scale(DOWNSCALE_VALUE);
    if (!event.isFingerLifted) InterfaceController::HidePopup();
}

// ---- a tap

void IconControllerBase::OnPointerDown(const PointerEvent&) {
    _hideWait.Kill();
    _pointerUpWait.Kill();
    if (!InterfaceController::IsPopupShowing()) _pointerUpWait = Tween::After(this, LongestTap, [] {});
}

void IconControllerBase::OnPointerUp(const PointerEvent&) {
    if (!_pointerUpWait.IsActive()) return;
    _pointerUpWait.Kill();
    InterfaceController::ShowPopup(Name(), Object(), true);
    _hideWait = Tween::After(this, NameAfterTap, &InterfaceController::HidePopup);
}

void IconControllerBase::OnDisabled() {
    if (_hideWait.IsActive()) InterfaceController::HidePopup();
    _hideWait.Kill();
}
