#include "hidden_objects/framework/drop_stage.h"

#include "core/sound/audio_system.h"
#include "engine/base/report.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/item_click_events.h"
#include "hidden_objects/framework/staged_ho_controller.h"

#include <algorithm>

bool DropStage::IsDone(const HOTaskDragDrop& task) const {
    return !task.DropZoneGameObjects || IsEventDone(task.DropZoneGameObjects->Name());
}

int DropStage::CountDone() const {
    return static_cast<int>(
        std::count_if(TaskList.begin(), TaskList.end(), [this](const HOTaskDragDrop& task) { return IsDone(task); }));
}

std::vector<std::string> DropStage::GetIDListForSaveInBit() const {
    std::vector<std::string> ids;
    for (const HOTaskDragDrop& task : TaskList)
        if (task.DropZoneGameObjects) ids.push_back(IdOf(task.DropZoneGameObjects->Name()));
    const std::vector<std::string> marks = MarkedStage::GetIDListForSaveInBit();
    ids.insert(ids.end(), marks.begin(), marks.end());
    return ids;
}

// ---- the beginning

void DropStage::Init(StagedHOController& controller) {
    MarkedStage::Init(controller);
    for (const HOTaskDragDrop& task : TaskList) {
        if (!task.DropZoneGameObjects || !task.DropItemGameObjects)
            Report::Error(controller.Object().Path() + ": the task '" + task.TaskName +
                          "' lacks its thing or its place");
        HOManager::SetInputGameObject(task.DropItemGameObjects.Get(), false);
        HOManager::SetInputGameObject(task.DropZoneGameObjects.Get(), false);
        HOManager::SetVisibleGameObject(task.CompletedGameObjects.Get(), false);
    }
}

void DropStage::LoadPanel(const ItemPanelSettings& settings) {
    if (HowTasksAreShown() == Shown::Count) return UpdateBigText();
    std::vector<ItemPanelElementInfo> tasks;
    for (const HOTaskDragDrop& task : TaskList) tasks.push_back({task.TaskName, 1, task.ItemPanelGameObjects});
    _panel.LoadTasks(HowTasksAreShown() == Shown::Names ? StagePanel::Kind::Words : StagePanel::Kind::Pictures, tasks,
                     settings);
}

void DropStage::CompletePreviousTasks(bool isWithChangesInPanel) {
    for (const HOTaskDragDrop& task : TaskList) {
        if (!IsDone(task)) continue;
        for (SceneObject* object : {task.DropZoneGameObjects.Get(), task.DropItemGameObjects.Get()}) {
            HOManager::SetVisibleGameObject(object, false);
            HOManager::SetInputGameObject(object, false);
        }
        HOManager::SetVisibleGameObject(task.CompletedGameObjects.Get(), true);
        if (!task.DropZoneGameObjects) continue;
        if (auto* event = task.DropZoneGameObjects->Get<OnHOSpriteFoundClickEvent>())
            event->LoadAdditionalHideEffects();
        if (isWithChangesInPanel) CompleteInPanel(task, false);
    }
    MarkedStage::CompletePreviousTasks(isWithChangesInPanel);
}

std::vector<HOToDo> DropStage::WhatIsLeft() const {
    std::vector<HOToDo> left;
    for (const HOTaskDragDrop& task : TaskList) {
        const SceneObjects both{task.DropItemGameObjects, task.DropZoneGameObjects};
        if (!IsDone(task)) left.push_back({task.TaskName, both, both});
    }
    return left;
}

// ---- a thing has reached its place

void DropStage::TaskFound(SceneObject* taskGameObject, Callback functionEnd) {
    const auto task = std::find_if(TaskList.begin(), TaskList.end(), [&](const HOTaskDragDrop& one) {
        return taskGameObject && one.DropZoneGameObjects == taskGameObject;
    });
    if (task == TaskList.end()) Report::Warning("something was found that stage '" + StageName + "' doesn't look for");
    if (task == TaskList.end() || IsDone(*task)) return functionEnd();

    SetEventDone(taskGameObject->Name());
    OnTaskComplete();
    HOManager::SetVisibleGameObject(task->CompletedGameObjects.Get(), true);
    HOManager::SetInputGameObject(taskGameObject, false);
    UpdateLockedTaskIndication();
    AudioSystem::PlayEffectSound(CommonSounds::hide_sfx);
    HOManager::HideSpriteWithFx(*taskGameObject, std::move(functionEnd));
    HOManager::SetVisibleGameObject(taskGameObject, false);
    CompleteInPanel(*task, true);
}

// ---- the panel, and what can be dragged

std::vector<std::string> DropStage::AvailableTasks() const {
    if (HowTasksAreShown() != Shown::Count) return MarkedStage::AvailableTasks();
    std::vector<std::string> all;
    for (const HOTaskDragDrop& task : TaskList) all.push_back(task.TaskName);
    return all;
}

void DropStage::UpdateInputs() {
    const std::vector<std::string> available = AvailableTasks();
    for (const HOTaskDragDrop& task : TaskList) {
        const bool isOpen = Has(available, task.TaskName) && !IsDone(task);
        HOManager::SetInputGameObject(task.DropZoneGameObjects.Get(), isOpen);
        HOManager::SetInputGameObject(task.DropItemGameObjects.Get(), isOpen);
    }
    MarkedStage::UpdateInputs();
}

void DropStage::SetTaskLocked(const std::string& taskName, bool isLocked) {
    if (HowTasksAreShown() != Shown::Count) MarkedStage::SetTaskLocked(taskName, isLocked);
}

void DropStage::CompleteInPanel(const HOTaskDragDrop& task, bool isWithAnimation) {
    if (HowTasksAreShown() == Shown::Count)
        UpdateBigText();
    else if (_panel->HasTask(task.TaskName))
        _panel->CompleteTask(task.TaskName, isWithAnimation);
}

void DropStage::UpdateBigText() { _panel.ShowCounts(StageName, CountDone(), static_cast<int>(TaskList.size())); }
