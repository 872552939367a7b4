#include "frontend/credits_controller.h"

#include "core/options/options_script.h"
#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/base/clock.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "frontend/next_story.h"
#include "frontend/post_outro_player.h"
#include "interface/interface_controller.h"
#include "interface/interface_of_place.h"

#include <algorithm>
#include <utility>

void CreditsController::OnStarted() {
    if (_buttonSkip) _buttonSkip->OnClick.Add(this, &CreditsController::SkipCredits);
    for (const auto& button : {_buttonClose, _buttonSwapClose})
        if (button) button->OnClick.Add(this, &CreditsController::Close);
    _returnSceneName = std::exchange(OptionsScreen::SceneBeforeCredits, "");
    if (InterfaceController::Instance) {
        InterfaceController::HideBbt();
        InterfaceController::SetInterfaceVisibleRequest(false);
    }
    for (const auto& screen : _screens) screen->SetAlpha(0);
    _credits = StartRoutine(_creditsType == CreditsType::MovingUpPage ? MoveUpPage() : SwapScreens());
}

Routine CreditsController::MoveUpPage() {
    const Vec3 text = _textObject ? _textObject->LocalPosition() : Vec3();
    const Vec3 logo = _logoObject ? _logoObject->LocalPosition() : Vec3();
    for (float height = 0; height < _lengthOfTextPlusScreenHeight;) {
        height += _moveSpeedPixelsInSecond * Clock::Get().Delta();
        if (_textObject) _textObject->SetLocalPosition({text.x, text.y + height, text.z});
        if (_logoObject) _logoObject->SetLocalPosition({logo.x, logo.y + std::max(0.f, height - _logoDelta), logo.z});
        co_await NextFrame();
    }
    OnCreditsEnd();
}

Routine CreditsController::SwapScreens() {
    for (const auto& screen : _screens) {
        co_await AnimateCanvasGroupAlpha(screen, 0, 1, _showAndHideTime);
        co_await Seconds(_waitTime);
        co_await Until([this] { return !_isHeld; });
        co_await AnimateCanvasGroupAlpha(screen, 1, 0, _showAndHideTime);
    }
    OnCreditsEnd();
}

Tween CreditsController::AnimateCanvasGroupAlpha(const Ref<CanvasGroup>& canvasGroup, float fromValue, float toValue,
                                                 float time, std::function<void()> functionEnd) {
    canvasGroup->SetAlpha(fromValue);
    Tween fade = Tween::Fade(canvasGroup, toValue, time).Ease(Ease::Linear).TiedTo(*this);
    if (functionEnd) fade.OnComplete(std::move(functionEnd));
    return fade;
}

void CreditsController::SkipCredits() {
    _credits.Stop();
    OnCreditsEnd();
}

void CreditsController::OnCreditsEnd() {
    if (_nextStory && _returnSceneName.empty() && PlayerInfo::CurrentLevelMode() == LevelMode::standart &&
        NextStory::IsThere())
        return _nextStory->SetActive(true);
    const bool isItsStory = !_isPostOutroOnlyInBonus || PlayerInfo::CurrentLevelMode() == LevelMode::bonus;
    if (!outroPlayer || !_returnSceneName.empty() || !isItsStory) return Close();
    outroPlayer->PlayVideo([self = Ref<CreditsController>(this)] {
        if (self) self->Close();
    });
}

void CreditsController::Close() {
    if (SceneTransition::IsLoadingInProgress()) return;
    if (_returnSceneName.empty()) {
        if (SceneTransition::SwitchToScene("MainMenuPort")) OptionsScript::OnGoToMainMenu();
        return;
    }
    if (_returnSceneName != "MainMenuPort") ShowInterfaceOf(_returnSceneName);
    SceneTransition::SwitchToScene(_returnSceneName, {}, true);
}

REGISTER_COMPONENT(CreditsController);
