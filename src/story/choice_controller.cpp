#include "story/choice_controller.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/animation/tween.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/drawing/fill.h"
#include "engine/input/input_lock.h"
#include "engine/input/unanswered_presses.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "interface/interface_controller.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "scenes/actions/late_steps.h"

#include <utility>

namespace {

constexpr float ChoiceFadeTime = 0.5f;
constexpr int SavedEvery = 5;  // seconds

}  // namespace

SceneObject& ChoiceController::ButtonOf(int index) const { return *ObjectWith(*_progressBars[index]).Parent(); }
std::string ChoiceController::TimerKey() const { return Object().Name() + "_timer"; }

int ChoiceController::SavedChoice() const {
    for (int index = 0; index < std::ssize(_progressBars); ++index)
        if (SaverAdapter::HasKey(ButtonOf(index).Name())) return index;
    return -1;
}

// ---- back in the place

void ChoiceController::Load() {
    const int choice = SavedChoice();
    _choiceWasDone = choice >= 0;
    if (_choiceWasDone) return LateSteps::Load(_choices[choice]._actionSteps, &Object());
    _timeLeft = static_cast<float>(SaverAdapter::GetInt(TimerKey()));
    Object().SetActive(true);  // what has asked for it, as a letter, may do so only once
}

// ---- the choice

void ChoiceController::OnEnabled() {
    _canvasGroup->SetAlpha(0);
    _canvasGroup->SetInteractable(false);
    StartRoutine(Begin());
}

// What the place leaves behind of later events may switch it off again within this frame. And what was pressed just
// before would speak over it.
Routine ChoiceController::Begin() {
    InputLock::Token lock = InputLock::Get().Take(this);
    co_await NextFrame();
    if (!PlayerInfo::IsStory()) {
        PressButton(0);
        Object().SetActive(false);
        co_return;
    }
    const int choice = SavedChoice();
    if (!PlayerInfo::IsEventDone(Object())) {
        if (choice >= 0)
            Report::Warning(Object().Path() + " has a button '" + ButtonOf(choice).Name() +
                            "', as another choice has: each choice is saved under that name");
        PlayerInfo::Instance->SetEventDone(Object());
    } else if (choice >= 0) {
        Object().SetActive(false);
        co_return;
    }
    if (!SaverAdapter::HasKey(TimerKey())) SaveTime(0);
    _isOpen = true;
    UnansweredPresses::Get().Forget();
    InterfaceController::SetInterfaceVisibleRequest(false);
    InterfaceController::ShowTutorialRequest("ChoiceTutorial");
    ListenToButtons();
    for (const auto& bar : _progressBars) Appear(ObjectWith(*bar));
    ShowTime();
    lock.Release();
    co_await Show(true);
    co_await CountDown();
}

void ChoiceController::ListenToButtons() {
    _buttons.clear();
    for (int index = 0; index < std::ssize(_progressBars); ++index)
        _buttons.push_back(ButtonOf(index).Need<Button>().OnClick.Listen([this, index] { PressButton(index); }));
}

Routine ChoiceController::Show(bool state) {
    const InputLock::Token lock = InputLock::Get().Take(this);
    co_await Tween::Fade(_canvasGroup, static_cast<float>(state), ChoiceFadeTime).Ease(Ease::Linear);
    if (!state) Object().SetActive(false);
}

Routine ChoiceController::CountDown() {
    co_await Until{
        [] { return InterfaceController::GetQueueSize() == 0 && !InterfaceController::IsRequestPerforming(); }};
    _canvasGroup->SetInteractable(true);
    for (int index = 0; index < std::ssize(_progressBars); ++index)
        ButtonOf(index).Need<Button>().SetInteractable(true);
    for (int saved = 0; _timeLeft < _timeLimit;) {
        _timeLeft += Clock::Get().Delta();
        ShowTime();
        const int seconds = static_cast<int>(_timeLeft);
        if (seconds % SavedEvery == 0 && std::exchange(saved, seconds) != seconds) SaveTime(seconds);
        co_await NextFrame();
    }
    PressButton(_autoChoice);
}

void ChoiceController::ShowTime() const {
    for (const auto& bar : _progressBars) bar->SetFillAmount(_timeLeft / _timeLimit);
}

void ChoiceController::SaveTime(int seconds) const {
    SaverAdapter::SetInt(TimerKey(), seconds);
    SaverAdapter::Save();
}

void ChoiceController::PressButton(int index, const std::string& choiceKey) {
    if (index < 0 || index >= std::ssize(_choices) || index >= std::ssize(_progressBars))
        return Report::Error(Object().Path() + " has no choice " + std::to_string(index));
    StopAllRoutines();
    _canvasGroup->SetInteractable(false);
    if (PlayerInfo::IsStory()) {
        SaverAdapter::SetInt(choiceKey.empty() ? ButtonOf(index).Name() : choiceKey, index);
        SaverAdapter::Save();
        if (std::exchange(_isOpen, false)) InterfaceController::SetInterfaceVisibleRequest(true);
        StartRoutine(Show(false));
    }
    LateSteps::Run(_choices[index]._actionSteps, &Object());
}

void ChoiceController::OnDisabled() {
    if (std::exchange(_isOpen, false)) InterfaceController::SetInterfaceVisibleRequest(true);
}

REGISTER_COMPONENT(ChoiceController);
