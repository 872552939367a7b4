#include "interactives/interactive_lens.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/animation/tween.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/reflection/register.h"
#include "interactives/lens_controller.h"
#include "interface/interface_controller.h"
#include "kits/sounds.h"
#include "scenes/location_controller.h"

#include <algorithm>

namespace {

constexpr float FoundScale = 1.1f;

}  // namespace

// ---- what was painted over

bool InteractiveLensButton::TakesHit(Vec2 position) const {
    return LensController::Instance && LensController::Instance->IsSeen(position);
}

void InteractiveLensButton::SetRigth() {
    _rightAdd->SetColor({1, 1, 1, 1});
    Object().SetLocalScale({FoundScale, FoundScale, 1});
}

void InteractiveLensButton::RightSelect(std::function<void()> onComplete) {
    Tween::Scale(Object(), FoundScale, 0.1f);
    Tween::Fade(_rightAdd.Get(), 1, 0.3f).OnComplete(std::move(onComplete));
}

void InteractiveLensButton::WrongSelect() {
    Tween::KillAllOf(_wrongAdd.Get());
    Tween::Fade(_wrongAdd.Get(), 1, 0.3f).Loops(2, Loop::PingPong);
}

// ---- the search for it

void InteractiveLens::SwitchActive(bool isActive) {
    Object().SetActive(isActive);
    if (isActive && CheckWin() && !IsInteractiveWon()) Win();
}

void InteractiveLens::OnEnabled() {
    InteractiveManager::OnEnabled();
    _nextObjectToClick = std::clamp(SaverAdapter::GetInt(Object().Name()), 0, static_cast<int>(_rightTasks.size()));
    for (int i = 0; i < std::ssize(_rightTasks); ++i) {
        InteractiveLensButton& button = *_rightTasks[i].Button;
        button.OnClicked.Add(this, &InteractiveLens::ClickNumber);
        if (i < _nextObjectToClick) button.SetRigth();
    }
    TellTask();
}

void InteractiveLens::OnDisabled() {
    InteractiveManager::OnDisabled();
    for (const InteractiveLensStruct& task : _rightTasks)
        if (task.Button) task.Button->OnClicked.Remove(this, &InteractiveLens::ClickNumber);
}

void InteractiveLens::TellTask() { ChangeTask(*this, CheckWin() ? _allFound : _rightTasks[_nextObjectToClick].Task); }

// What was found before tells its joke again.
void InteractiveLens::ClickNumber(InteractiveLensButton& button) {
    const auto task = std::ranges::find(_rightTasks, &button, [](const auto& one) { return one.Button.Get(); });
    const auto number = static_cast<int>(task - _rightTasks.begin());
    if (number > _nextObjectToClick) {
        PlayIfSet(_wrongClickSound);
        return button.WrongSelect();
    }
    InterfaceController::ShowBbtRequest(button.Object().Name());
    if (number < _nextObjectToClick) return;
    PlayIfSet(_rightClickSound);
    button.RightSelect();
    ++_nextObjectToClick;
    SaverAdapter::SetInt(Object().Name(), _nextObjectToClick);
    SaverAdapter::Save();
    TellTask();
    if (CheckWin()) Win();
}

void InteractiveLens::Win() {
    OnComplete();
    if (_winAction) _winAction->SetActive(true);
}

bool InteractiveLens::IsHintable() {
    return LensController::Instance && LensController::Instance->IsReceived() && !IsInteractiveWon();
}

std::vector<SceneObject*> InteractiveLens::GetHintTarget(bool& isResetHint) {
    isResetHint = true;
    return {LensController::Instance->Icon()};
}

std::vector<SceneObject*> InteractiveLens::GetHintObject() {
    if (CheckWin()) return {};
    return {&_rightTasks[_nextObjectToClick].Button->Object()};
}

// ---- what tells the lens of it

Routine LensActivator::WaitForLoadRoutine() {
    co_await Until{&LocationController::IsReady};
    if (_type == LensEventType::interactive)
        InteractiveStart(*_interactive);
    else
        MagicValueChange(Object(), _magicValue, _backPrefab);
    Object().SetActive(false);
}

REGISTER_COMPONENT(InteractiveLensButton);
REGISTER_COMPONENT(InteractiveLens);
REGISTER_COMPONENT(LensActivator);
