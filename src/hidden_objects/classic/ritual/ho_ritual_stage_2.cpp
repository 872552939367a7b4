#include "hidden_objects/classic/ritual/ho_ritual_stage_2.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/animation/tween.h"
#include "engine/base/clock.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "hidden_objects/classic/ritual/ho_controller_custom_ritual.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/item_click_events.h"
#include "kits/acting.h"
#include "scenes/actions/executor.h"

#include <algorithm>

namespace HOSystem::HoRitual {

// ---- one task at a time

const HOTask* HoRitualStage2Controller::CurrentTask() const {
    const auto open =
        std::find_if(TaskList.begin(), TaskList.end(), [this](const HOTask& task) { return !IsTaskCompleted(task); });
    return open == TaskList.end() ? nullptr : &*open;
}

std::vector<std::string> HoRitualStage2Controller::AvailableTasks() const {
    const HOTask* task = CurrentTask();
    return task ? std::vector{task->TaskName} : std::vector<std::string>();
}

void HoRitualStage2Controller::ShowCurrentTask() {
    const HOTask* task = CurrentTask();
    const int done = static_cast<int>(task ? task - TaskList.data() : TaskList.size());
    _enemyHealthView->SetValue(std::min(2, 3 - done));
    if (!task) return;
    std::vector<HOTask> only(1);
    only[0].TaskName = task->TaskName;
    only[0].ListTaskGameObjects = task->ListTaskGameObjects;
    _panel.LoadNames(only);
    UpdateInputs();
    UpdateLockedTaskIndication();
}

// Things of the other tasks take their presses, and do nothing.
void HoRitualStage2Controller::UpdateInputs() {
    HOStageWithTaskPanel::UpdateInputs();
    const HOTask* current = CurrentTask();
    for (const HOTask& task : TaskList)
        for (const auto& thing : task.ListTaskGameObjects) {
            auto* event = IsFound(thing) ? nullptr : thing->Get<OnHOSpriteFoundClickEvent>();
            if (!event) continue;
            event->SetClickAvailable(&task == current);
            if (!HOManager::IsGameObjectLockedByMarks(*thing, MarkList, *this)) SetInput(thing.Get(), true);
        }
}

void HoRitualStage2Controller::TaskFound(SceneObject* taskGameObject, Callback functionEnd) {
    const HOTask* task = CurrentTask();
    if (!task || !taskGameObject || !Contains(task->ListTaskGameObjects, *taskGameObject)) return functionEnd();
    HOStageWithTaskPanel::TaskFound(taskGameObject, std::move(functionEnd));
}

void HoRitualStage2Controller::CompleteInPanel(const HOTask& task, bool isWithAnimation) {
    if (_panel->HasTask(task.TaskName)) HOStageWithTaskPanel::CompleteInPanel(task, isWithAnimation);
    if (IsTaskCompleted(task)) ShowCurrentTask();
}

// ---- its life

void HoRitualStage2Controller::ShowThings(bool areVisible) const {
    for (const HOTask& task : TaskList)
        for (const auto& thing : task.ListTaskGameObjects) HOManager::SetVisibleGameObject(thing.Get(), areVisible);
}

void HoRitualStage2Controller::Init(StagedHOController& controller) {
    HOStageWithTaskPanel::Init(controller);
    for (const HOTask& task : TaskList)
        for (const auto& thing : task.ListTaskGameObjects) HOManager::SetVisibleGameObject(thing.Get(), false);
    Tween::Fade(_timerGroup, 0, 0);
    if (_enemyHealthView) _enemyHealthView->Conceal();
}

void HoRitualStage2Controller::LoadStage() {
    HOStageWithTaskPanel::LoadStage();
    ShowThings(true);
    ShowCurrentTask();
    Tween::Fade(_timerGroup, 1, 0.5f);
    Appear(_timerTxt);
    _enemyHealthView->SetVisible(true);
    _timerRemainSeconds = _timerSeconds + 0.9f;
    const bool isStory = PlayerInfo::IsStory();
    if (isStory && SaverAdapter::HasKey(TimerStateKey()))
        _timerRemainSeconds = static_cast<float>(SaverAdapter::GetInt(TimerStateKey()));
    _clock = _hOController->StartRoutine(RunDown());
}

// The next round may begin at once, with the same clock.
void HoRitualStage2Controller::WinStage(Callback functionEnd) {
    Tween::Fade(_timerGroup, 0, 0.5f);
    _enemyHealthView->SetVisible(false);
    _clock.Stop();
    SaverAdapter::DeleteKey(TimerStateKey());
    HOStageWithTaskPanel::WinStage(std::move(functionEnd));
}

void HoRitualStage2Controller::OnHOClose() {
    _clock.Stop();
    HOStageWithTaskPanel::OnHOClose();
}

// ---- the clock. It stands still once the last thing was found.

std::string HoRitualStage2Controller::TimerStateKey() const { return _hOController->HOName() + "_timer"; }

void HoRitualStage2Controller::ShowTime() const {
    const int seconds = std::max(0, static_cast<int>(_timerRemainSeconds));
    const std::string rest = std::to_string(seconds % 60);
    if (_timerTxt) _timerTxt->SetText(std::to_string(seconds / 60) + ":" + (rest.size() < 2 ? "0" : "") + rest);
}

void HoRitualStage2Controller::StoreTime() const {
    SaverAdapter::SetInt(TimerStateKey(), static_cast<int>(_timerRemainSeconds));
    SaverAdapter::Save();
}

Routine HoRitualStage2Controller::RunDown() {
    bool isFirstPassed = false;
    for (float unsaved = 0; !IsWin() && _timerRemainSeconds >= 0; co_await NextFrame()) {
        ShowTime();
        const float passed = Clock::Get().Delta();
        _timerRemainSeconds -= passed;
        if ((unsaved += passed) >= SAVE_TIMER_DELAY) {
            unsaved = 0;
            StoreTime();
        }
        if (isFirstPassed || _timerRemainSeconds >= static_cast<float>(_firstDeadlineSeconds)) continue;
        isFirstPassed = true;
        _hOController->StartRoutine(PassDeadline());
    }
    if (!IsWin()) _hOController->StartRoutine(Lose());
}

Routine HoRitualStage2Controller::PassDeadline() {
    const InputLock::Token lock = InputLock::Get().Take(this);
    co_await Executor::Execute(_firstDeadlineActionList, _hOController->Object());
}

// The next try has all its time again.
Routine HoRitualStage2Controller::Lose() {
    SaverAdapter::DeleteKey(TimerStateKey());
    SaverAdapter::Save();
    Tween::Fade(_timerGroup, 0, 0.5f);
    if (auto* scene = dynamic_cast<HoControllerCustomRitual*>(_hOController.Get())) scene->OnStageFailed();
    const InputLock::Token lock = InputLock::Get().Take(this);
    co_await Executor::Execute(_finalDeadlineActionList, _hOController->Object());
}

}  // namespace HOSystem::HoRitual

REGISTER_RECORD(HOSystem::HoRitual::HoRitualStage2Controller);
