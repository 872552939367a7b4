#include "hidden_objects/framework/find_stage.h"

#include "core/program_animations.h"
#include "core/sound/audio_system.h"
#include "engine/base/report.h"
#include "hidden_objects/framework/draggable_object.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/item_click_events.h"
#include "hidden_objects/framework/staged_ho_controller.h"

#include <algorithm>

namespace {

std::string LightOf(const SceneObject& object) { return object.Name() + "Light"; }

}  // namespace

int FindStage::CountLeft(const HOTask& task) const {
    const SceneObjects& objects = task.ListTaskGameObjects;
    return static_cast<int>(
        std::count_if(objects.begin(), objects.end(), [&](const auto& object) { return !IsFound(object); }));
}

bool FindStage::IsWin() const {
    return std::all_of(TaskList.begin(), TaskList.end(), [&](const HOTask& task) { return IsTaskCompleted(task); });
}

std::vector<std::string> FindStage::GetIDListForSaveInBit() const {
    SceneObjects things;
    for (const HOTask& task : TaskList)
        things.insert(things.end(), task.ListTaskGameObjects.begin(), task.ListTaskGameObjects.end());
    return IdsWithMarks(things);
}

bool FindStage::ShowsLight() const {
    return TaskFoundDisappearMode == TASKFOUNDDISAPPEARMODE::SHOWLIGHT ||
           TaskFoundDisappearMode == TASKFOUNDDISAPPEARMODE::HIDEWITHFXANDSHOWLIGHT;
}

// ---- the beginning: nothing can be pressed until the stage is played

void FindStage::Init(StagedHOController& controller) {
    MarkedStage::Init(controller);
    NameTasks(TaskList, &HOTask::TaskName);
    for (const HOTask& task : TaskList) {
        task.PrepareEffects();
        for (const auto& object : task.ListTaskGameObjects) {
            if (!object) {
                Report::Error(controller.Object().Path() + ": a thing of the task '" + task.TaskName + "' is missing");
                continue;
            }
            SetInput(object.Get(), false);
            if (!ShowsLight()) continue;
            HOManager::SetVisibleGameObjectByName(LightOf(*object), false);
            SetInput(HOManager::FindObjectsByName(LightOf(*object)), false);  // it may lie over the thing
        }
    }
}

void FindStage::ShowDoneTasks(bool isWithChangesInPanel) {
    const bool stays = TaskFoundDisappearMode == TASKFOUNDDISAPPEARMODE::SHOWLIGHT;
    for (HOTask& task : TaskList) {
        for (const auto& object : task.ListTaskGameObjects) {
            if (!object || !IsFound(object)) continue;
            if (!stays) HOManager::SetVisibleGameObject(object.Get(), false);
            if (ShowsLight()) ShowLight(*object, {}, 0);
            if (auto* event = object->Get<OnHOSpriteFoundClickEvent>()) event->LoadAdditionalHideEffects();
            DraggableObject::LoadDroppedOn(*object);
            if (isWithChangesInPanel) CompleteInPanel(task, false);
        }
        if (IsTaskCompleted(task)) task.LoadCompleteEffects();
    }
}

std::vector<HOToDo> FindStage::WhatIsLeft() const {
    std::vector<HOToDo> left;
    for (const HOTask& task : TaskList)
        for (const auto& object : task.ListTaskGameObjects)
            if (!IsFound(object)) left.push_back({task.TaskName, {object}, {object}});
    return left;
}

// ---- a find

void FindStage::TaskFound(SceneObject* taskGameObject, Callback functionEnd) {
    HOTask* task = taskGameObject ? HOManager::GetTaskByTaskGameObject(TaskList, *taskGameObject) : nullptr;
    if (!task) Report::Warning("something was found that stage '" + StageName + "' doesn't look for");
    if (!task || IsFound(taskGameObject)) return functionEnd();

    SetEventDone(taskGameObject->Name());
    OnTaskComplete();
    const bool isTaskComplete = IsTaskCompleted(*task);
    PlayFoundSound();
    if (DoesPanelChangeAtOnce()) {
        CompleteInPanel(*task, true);
        UpdateLockedTaskIndication();
    }
    const Callback onEnd = WhileItLives([this, task, isTaskComplete, functionEnd = std::move(functionEnd)] {
        HasDisappeared(*task, isTaskComplete, functionEnd);
    });
    if (IsFoundTaskTextAppearance)
        HOManager::ShowTaskTextWithHide(*taskGameObject, HOTask::DisplayName(_hOController->HOName(), task->TaskName));
    Disappear(*taskGameObject, *task, onEnd);
}

void FindStage::PlayFoundSound() const { AudioSystem::PlayEffectSound(CommonSounds::hide_sfx); }

void FindStage::Disappear(SceneObject& object, const HOTask& task, Callback onEnd) const {
    SetInput(&object, false);
    if (TaskFoundDisappearMode == TASKFOUNDDISAPPEARMODE::SHOWLIGHT) return ShowLight(object, onEnd);

    if (TaskFoundDisappearMode == TASKFOUNDDISAPPEARMODE::FLIGHTTOPANEL)
        HOManager::HideFlightToPanel(object, _panel->GetTaskPositionInPanel(task.TaskName), std::move(onEnd));
    else
        HOManager::HideSpriteWithFx(object, std::move(onEnd));
    HOManager::SetVisibleGameObject(&object, false);
    if (ShowsLight()) ShowLight(object, {});
}

void FindStage::ShowLight(const SceneObject& object, const Callback& onEnd, float seconds) const {
    if (SceneObject* light = HOManager::FindObjectsByName(LightOf(object))) {
        HOManager::Reveal(light);
        ProgramAnimationsManager::AnimateGameObjectAlpha(*light, 0, 1, seconds, onEnd);
    } else if (onEnd) {
        onEnd();
    }
}

void FindStage::HasDisappeared(HOTask& task, bool isTaskComplete, const Callback& functionEnd) {
    if (!DoesPanelChangeAtOnce()) CompleteInPanel(task, true);
    UpdateLockedTaskIndication();
    if (isTaskComplete)
        task.ShowCompleteEffects(*_hOController, functionEnd);
    else
        functionEnd();
}

// ---- the panel, and what can be pressed

SceneObject* FindStage::FindPictureOf(const HOTask& task, Search search) {
    SceneObject* picture = HOManager::FindInSceneOf(_hOController->Object(), task.TaskName + "ItemPanelObject");
    if (picture && search == Search::ActiveOnly && !picture->IsActiveInHierarchy()) picture = nullptr;
    if (!picture && !Has(_tasksWithoutPicture, task.TaskName)) {
        Report::Error("the task '" + task.TaskName + "' has no picture for the panel");
        _tasksWithoutPicture.push_back(task.TaskName);
    }
    return picture;
}

std::vector<std::string> FindStage::AvailableTasks() const {
    std::vector<std::string> names = MarkedStage::AvailableTasks();
    names.insert(names.end(), _tasksWithoutPicture.begin(), _tasksWithoutPicture.end());
    return names;
}

void FindStage::CompleteInPanel(const HOTask& task, bool isWithAnimation) {
    if (_panel->HasTask(task.TaskName)) _panel->CompleteTask(task.TaskName, isWithAnimation);
}

void FindStage::UpdateInputs() {
    const std::vector<std::string> available = AvailableTasks();
    for (const HOTask& task : TaskList)
        for (const auto& object : task.ListTaskGameObjects)
            SetInput(object.Get(), Has(available, task.TaskName) && !IsFound(object));
    MarkedStage::UpdateInputs();
}

// ---- counting

int FindStage::GetTotalCorrectClicksCount() const {
    int count = 0;
    for (const HOTask& task : TaskList) count += static_cast<int>(task.ListTaskGameObjects.size());
    return count;
}

int FindStage::GetCurrentCorrectClicksCount() const {
    int left = 0;
    for (const HOTask& task : TaskList) left += CountLeft(task);
    return GetTotalCorrectClicksCount() - left;
}

int FindStage::GetTotalValueForCounter() const {
    return CounterMode == HOStageCounterMode::TASK ? static_cast<int>(TaskList.size()) : GetTotalCorrectClicksCount();
}

int FindStage::GetCurrentValueForCounter() const {
    if (CounterMode == HOStageCounterMode::SUBTASK) return GetCurrentCorrectClicksCount();
    return static_cast<int>(
        std::count_if(TaskList.begin(), TaskList.end(), [&](const HOTask& task) { return IsTaskCompleted(task); }));
}
