/*
 * Slides the bar between three heights: out at 0, resting at _lockedPosition, gone at
 * _hiddenPosition. Show brings it in or takes it away and holds the input lock meanwhile;
 * CoroutinesHandler moves it up and down in sliding mode. LockPanel picks the mode but moves
 * nothing itself. When the bar may sink depends on the pointer and on the count of things on their
 * way.
 */
#include "interface/inventory_panel_controller.h"

#include "core/localization.h"
#include "core/lock_controller.h"
#include "core/sound/audio_system.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "interface/interface_controller.h"

namespace {

constexpr float TimeForNextTouch = 3;  // seconds

void SetShown(const Ref<Button>& button, bool isShown) {
    if (button) button->Object().SetActive(isShown);
}

}  // namespace

void InventoryPanelController::OnCreated() { SetShown(_btnLock, false); }

// ---- shown and hidden

Routine InventoryPanelController::Show(bool state, std::function<void()> onComplete) {
    SetShown(_btnLock, false);
    Lock(std::move(onComplete));
    // Once the bar is told to hide, a slide down ends at the hidden height too, not at the resting
    // one.
    _targetBottomPosition = state ? _lockedPosition : _hiddenPosition;
    co_await MovePanelOnYAxis(static_cast<float>(state ? _targetTopPosition : _hiddenPosition));
    SetShown(_btnLock, state && !_isSliding);
    UnLock();
}

// A Show that is stopped midway never reaches its own UnLock, so the lock and the waiting callback
// are dealt with here.
void InventoryPanelController::HideImmediately() {
    Stop();
    UnLock();
    Object().SetLocalPosition({0, static_cast<float>(_hiddenPosition)});
}

void InventoryPanelController::Stop() {
    StopAllRoutines();
    KillPanelTween();
    _untilNextTouch.Kill();
    // Reports of an end that come in later find 0 and are ignored.
    _addingToInvCounter = 0;
}

// Who waits for a showing that a newer one replaces waits no longer.
void InventoryPanelController::Lock(std::function<void()> onComplete) {
    _inputLock = InputLock::Get().Take(this);
    // The new callback is stored before the former one runs, so the former may itself start
    // another showing.
    const auto former = std::exchange(_onComplete, std::move(onComplete));
    if (former) former();
}

void InventoryPanelController::UnLock() {
    _inputLock.Release();
    const auto onComplete = std::exchange(_onComplete, {});
    if (onComplete) onComplete();
}

// ---- sliding mode

void InventoryPanelController::LockPanel(bool goDown) {
    _isSliding = goDown;
    SetShown(_btnLock, !goDown);
    SetShown(_btnUnlock, goDown);
    _targetTopPosition = goDown ? _lockedPosition : 0;
}

void InventoryPanelController::TuckAway() {
    LockPanel(true);
    if (_btnUnlock)
        InterfaceController::ShowPopup(LocalizationController::GetLocalizedString("Interface", "bar_tucked_away"),
                                       _btnUnlock->Object());
}

// Where the pin that would keep it out has no place, it never hides.
void InventoryPanelController::OnUpdate() {
    if (!_isSliding || !_btnUnlock || _btnUnlock->Object().LocalScale().x > 0) return;
    // This comes before the mode goes off, as CoroutinesHandler does nothing outside sliding mode.
    CoroutinesHandler(false);
    LockPanel(false);
}

void InventoryPanelController::ResetLockOption() {
    Stop();
    LockPanel(false);
}

void InventoryPanelController::CoroutinesHandler(bool goDown) {
    if (!_isSliding || !Object().IsActiveInHierarchy() || (goDown && _addingToInvCounter != 0)) return;
    _lockPanelRoutine.Stop();
    MoveLockedPanel(goDown);
}

void InventoryPanelController::MoveLockedPanel(bool goDown) {
    AudioSystem::PlayEffectSound(goDown ? CommonSounds::inv_slide_close : CommonSounds::inv_slide_open);
    // Up means 0 here, not _targetTopPosition, which sliding mode sets to the resting height.
    _lockPanelRoutine = StartRoutine(MovePanelOnYAxis(static_cast<float>(goDown ? _targetBottomPosition : 0)));
}

// With two things on their way the count goes 2, 1, 0, and only the last report lets the bar sink,
// unless the pointer is on it.
void InventoryPanelController::NotifyAboutAddingToInventory(bool isAdding) {
    if (isAdding) {
        ++_addingToInvCounter;
        CoroutinesHandler(false);
    } else if (_addingToInvCounter > 0 && --_addingToInvCounter == 0 && !_isPointerOn) {
        CoroutinesHandler(true);
    }
}

void InventoryPanelController::OnPointerEnter(const PointerEvent&) {
    _isPointerOn = true;
    _untilNextTouch.Kill();
    if (_addingToInvCounter == 0) CoroutinesHandler(false);
}

// A finger that calls the bar up has to come down again to take something.
void InventoryPanelController::OnPointerExit(const PointerEvent& event) {
    // The pointer still counts as being on the bar then, so a finished adding won't lower it
    // either.
    if (LockController::Instance && LockController::Instance->IsInventoryLockOn()) return;
    _isPointerOn = false;
    if (!event.isFingerLifted) return CoroutinesHandler(true);
    _untilNextTouch = Tween::After(this, TimeForNextTouch, [this] { CoroutinesHandler(true); });
}

REGISTER_COMPONENT(InventoryPanelController);
