#include "frontend/credits_controller.h"

#include "core/options/options_script.h"
#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/animation/tween.h"
#include "engine/base/clock.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "frontend/next_story.h"
#include "frontend/post_outro_player.h"
#include "interface/interface_controller.h"

#include <algorithm>
#include <utility>

void CreditsController::OnStarted() {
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
        co_await Tween::Fade(screen, 1, _showAndHideTime).Ease(Ease::Linear);
        co_await Seconds(_waitTime);
        co_await Until([this] { return !_isHeld; });
        co_await Tween::Fade(screen, 0, _showAndHideTime).Ease(Ease::Linear);
    }
    OnCreditsEnd();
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
    if (_returnSceneName != "MainMenuPort") InterfaceController::SetInterfaceVisibleRequest(true, "inventoryPanel");
    SceneTransition::SwitchToScene(_returnSceneName, {}, true);
}

REGISTER_COMPONENT(CreditsController);
