#include "frontend/credits_controller.h"

#include "engine/animation/tween.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "scenes/scene_transition.h"

#include <utility>

void CreditsController::OnStarted() {
    _returnSceneName = std::exchange(returnSceneName, "");
    _closeButton->OnClick.Add(this, &CreditsController::Close);
    StartRoutine(MoveUp());
}

Routine CreditsController::MoveUp() {
    co_await Tween::MoveLocalY(_page, _page->LocalPosition().y + _way, _way / _speed).Ease(Ease::Linear);
    Close();
}

void CreditsController::Close() {
    StopAllRoutines();
    SceneTransition::SwitchToScene(_returnSceneName.empty() ? "MainMenuPort" : _returnSceneName, {}, true);
}

REGISTER_COMPONENT(CreditsController);
