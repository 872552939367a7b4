#include "interface/ui_controller.h"

#include "engine/objects/scene_object.h"

void UIController::Show(std::function<void()> onComplete) {
    Object().SetActive(true);
    _performingCoroutine.Stop();
    _performingCoroutine = StartRoutine(Show(true, std::move(onComplete)));
}

void UIController::Hide(std::function<void()> onComplete) {
    if (!Object().IsActiveInHierarchy()) {
        if (onComplete) onComplete();
        return;
    }
    _performingCoroutine.Stop();
    _performingCoroutine = StartRoutine(Show(false, std::move(onComplete)));
}

void UIController::HideImmediately() {
    _performingCoroutine.Stop();
    KillPanelTween();
}

// ---- sliding

void UIController::SetMobileOffset(float offset) {
    _mobileOffset = offset;
    Object().SetLocalPosition(Object().LocalPosition() + Vec3(0, offset));
}

Routine UIController::MovePanelOnYAxis(float targetY) {
    KillPanelTween();
    const float y = _mobileOffset + targetY;
    OnYChanged(true, y - Object().LocalPosition().y);
    _panelTween = Tween::MoveLocalY(Object(), y, DEFAULT_TWEEN_TIME).Ease(Ease::Linear).Unscaled();
    co_await _panelTween;
    _panelTween = {};
}

void UIController::KillPanelTween() {
    if (!_panelTween.IsActive()) return;
    _panelTween.Kill();
    _panelTween = {};
    OnYChanged(false, 0);
}
