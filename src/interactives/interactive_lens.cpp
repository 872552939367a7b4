#include "interactives/interactive_lens.h"

#include "core/own_size.h"
#include "core/saving/saver_adapter.h"
#include "engine/animation/tween.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/graphic.h"
#include "interactives/lens_controller.h"
#include "kits/pictures.h"
#include "kits/sounds.h"
#include "scenes/actions/executor.h"
#include "scenes/location_controller.h"

#include <algorithm>

namespace {

constexpr float FoundScale = 1.1f, FadeTime = 0.3f;

}  // namespace

// ---- what can be pressed

void InteractiveLensButton::Init() {
    _flash.Kill();
    Conceal(_rightAdd);
    Conceal(_wrongAdd);
}

void InteractiveLensButton::SetRigth() {
    if (auto* picture = Object().Get<Graphic>()) picture->SetRaycastTarget(false);
    Tween::Fade(_rightAdd, 1, 0);
    Object().SetLocalScale(OwnSize(Object()) * FoundScale);
    _stepsWhenFound.Show(Object());
}

void InteractiveLensButton::RightSelect(std::function<void()> onComplete) {
    if (auto* picture = Object().Get<Graphic>()) picture->SetRaycastTarget(false);
    Tween::Scale(Object(), OwnSize(Object()) * FoundScale, 0.1f);
    Tween::Fade(_rightAdd, 1, FadeTime).OnComplete(std::move(onComplete));
    Executor::Execute(_stepsWhenFound, Object());
}

void InteractiveLensButton::WrongSelect() {  // it may still be fading from the last time
    _flash.Kill();
    _flash = Tween::Fade(_wrongAdd, 1, FadeTime).OnComplete([this] { Tween::Fade(_wrongAdd, 0, FadeTime); });
}

// ---- the search for it

void InteractiveLens::SwitchActive(bool isActive) {
    CanvasGroup& group = _cGroup ? *_cGroup : CanvasGroup::Of(Object());
    if (!isActive) {
        Tween::Fade(group, 0, FadeTime).OnComplete([this] { Object().SetActive(false); });
        return;
    }
    group.SetAlpha(0);
    Object().SetActive(true);
    Tween::Fade(group, 1, FadeTime);
    if (CheckWin()) Win();
}

void InteractiveLens::OnEnabled() {
    InteractiveManager::OnEnabled();
    _withoutPanel.emplace(std::vector<std::string>{"hint"});
    _nextObjectToClick = std::clamp(SaverAdapter::GetInt(Object().Name()), 0, static_cast<int>(_rightTasks.size()));
    for (const auto& button : _allTasks) {
        button->Init();
        button->OnClicked.Add(this, &InteractiveLens::ClickNumber);
    }
    for (int i = 0; i < _nextObjectToClick; ++i) _rightTasks[i].Button->SetRigth();
    if (!CheckWin()) ChangeTask(*this, _rightTasks[_nextObjectToClick].Task);
}

void InteractiveLens::OnDisabled() {
    InteractiveManager::OnDisabled();
    for (const auto& button : _allTasks)
        if (button) button->OnClicked.Remove(this, &InteractiveLens::ClickNumber);
    _withoutPanel.reset();
}

void InteractiveLens::ClickNumber(InteractiveLensButton& button) {
    if (CheckWin() || _rightTasks[_nextObjectToClick].Button != &button) {
        PlayIfSet(_wrongClickSound);
        return button.WrongSelect();
    }
    PlayIfSet(_rightClickSound);
    ++_nextObjectToClick;
    SaverAdapter::SetInt(Object().Name(), _nextObjectToClick);
    SaverAdapter::Save();
    button.RightSelect();
    if (CheckWin())
        Win();
    else
        ChangeTask(*this, _rightTasks[_nextObjectToClick].Task);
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
