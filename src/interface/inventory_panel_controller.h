#pragma once

#include "engine/input/input_lock.h"
#include "engine/input/pointer_events.h"
#include "interface/ui_controller.h"

class Button;

// The bar with the things that the player carries. In sliding mode it rests below the edge of the screen, and
// comes up for the pointer, for things on their way into it or out of it, and for hints.
class InventoryPanelController final : public UIController, public IPointerEnter, public IPointerExit {
    BOOST_DESCRIBE_CLASS(InventoryPanelController, (UIController), (LockPanel, TuckAway), (),
                         (_hiddenPosition, _lockedPosition, _btnLock, _btnUnlock, _btnBack))

public:
    void Init() { _targetBottomPosition = _lockedPosition; }
    void HideImmediately() override;
    Button* BtnBack() const { return _btnBack.Get(); }

    bool IsSliding() const { return _isSliding; }
    void LockPanel(bool goDown);  // sliding mode, on or off
    void TuckAway();              // likewise on, and says how to get it back: the tab may have been pressed by mistake
    void ResetLockOption();
    void NotifyAboutAddingToInventory(bool isAdding);  // holds it up until as many have told that it's over
    void CoroutinesHandler(bool goDown);               // slides in sliding mode, but not down while it is held up

    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent& event) override;

protected:
    void OnCreated() override;
    void OnUpdate() override;
    Routine Show(bool state, std::function<void()> onComplete) override;

private:
    void MoveLockedPanel(bool goDown);
    void Stop();
    void Lock(std::function<void()> onComplete);
    void UnLock();

    int _hiddenPosition = -200, _lockedPosition = -95;
    Ref<Button> _btnLock, _btnUnlock;
    Ref<Button> _btnBack;  // out of an expedition

    bool _isSliding = false, _isPointerOn = false;
    int _addingToInvCounter = 0;
    int _targetTopPosition = 0, _targetBottomPosition = 0;
    Tween _untilNextTouch;
    RoutineHandle _lockPanelRoutine;
    InputLock::Token _inputLock;
    std::function<void()> _onComplete;  // of the showing or hiding in progress
};
