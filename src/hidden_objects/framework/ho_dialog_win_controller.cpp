#include "hidden_objects/framework/ho_dialog_win_controller.h"

#include "core/scene_transition.h"
#include "engine/base/clock.h"
#include "engine/content/instantiate.h"
#include "engine/input/unanswered_presses.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "interface/window_fade.h"

void HODialogWinController::Init() { Object().SetActive(false); }

void HODialogWinController::ShowWindow(std::function<void()> onComplete) {
    const bool isLeft = SceneTransition::IsLoadingInProgress();
    if (_isInTransition || !CurrentHOController || isLeft) {
        if (onComplete) onComplete();
        return;
    }
    UnansweredPresses::Get().Forget();  // on the way back, which this leads, too
    _comesSince = Clock::Get().RealNow();
    _isPressed = false;
    UIController::Show(std::move(onComplete));
    ShowWinItem();
    SetButtonsInteractable(true);
}

void HODialogWinController::ShowWinItem() {
    if (!WinItemIconImage) return;
    const Ref<SceneObject> pattern = CurrentHOController->WinItemPrefab;
    WinItemIconImage->SetEnabled(!pattern);
    if (pattern) {
        _winItemInstance = Instantiate(*pattern, &WinItemIconImage->Object());
        _winItemInstance->SetLocalPosition({});
        _winItemInstance->SetActive(true);
    } else {
        WinItemIconImage->SetSprite(CurrentHOController->WinItemIcon);
        WinItemIconImage->SetNativeSize();
        auto* rect = WinItemIconImage->Object().Get<UiRect>();
        if (rect && _highestIcon > 0 && rect->Size().y > _highestIcon)
            rect->SetSize(rect->Size() * (_highestIcon / rect->Size().y));
    }
}

void HODialogWinController::PressOkButton() {
    if (_isInTransition) return PressAnywhere();
    _isPressed = false;
    SetButtonsInteractable(false);
    Hide();
    const Ref<HOControllerBase> winner = std::exchange(CurrentHOController, nullptr);
    if (winner) winner->PressWinOkButton();  // else the player has left it since
}

// What comes sooner was still meant for the search.
void HODialogWinController::PressAnywhere() {
    constexpr double AGlance = 0.3;
    _isPressed |= Clock::Get().RealNow() - _comesSince >= AGlance;
}

void HODialogWinController::OnUpdate() {
    constexpr double UntilItIsSeen = 1.5;
    if (_isPressed && !_isInTransition && Clock::Get().RealNow() - _comesSince >= UntilItIsSeen) PressOkButton();
}

void HODialogWinController::SetButtonsInteractable(bool isInteractable) {
    for (const auto& button : _buttons)
        if (button) button->SetInteractable(isInteractable);
}

Routine HODialogWinController::Show(bool state, std::function<void()> onComplete) {
    _isInTransition = true;
    co_await FadeWindow(Object(), state, 0.5f);
    _isInTransition = false;
    if (!state) {
        if (_winItemInstance) World::Get().Destroy(*_winItemInstance);
        if (WinItemIconImage) WinItemIconImage->SetSprite(nullptr);
        Object().SetActive(false);
    }
    if (onComplete) onComplete();
}

REGISTER_COMPONENT(HODialogWinController);
