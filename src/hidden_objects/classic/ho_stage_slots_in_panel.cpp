#include "hidden_objects/classic/ho_stage_slots_in_panel.h"

#include "engine/reflection/register.h"
#include "hidden_objects/classic/draggable_object_for_stage_correlate.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_notes.h"
#include "hidden_objects/framework/item_click_events.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "kits/pictures.h"

#include <algorithm>

std::vector<ColumnsStage::Column> HOStageSlotsInPanel::MakeColumns() const {
    std::vector<Column> columns;
    for (const HOTaskSlotsInPanel& task : TaskList) {
        Column& column = columns.emplace_back();
        for (const HOTask& subtask : task.SubtaskList)
            if (_isSubstage2Enabled) column.Subtasks.push_back(subtask.ListTaskGameObjects);
        if (_isSubstage2Enabled) column.FindSlot = task.PanelSlot2;
        if (!_isSubstage3Enabled) continue;
        column.ItemSlot = task.PanelSlot3;
        column.Item = task.ItemInPanelGameObjects;
        column.Zone = task.DropZoneForItemInPanelGameObjects;
        column.Completed = task.CompletedForItemInPanelGameObjects;
    }
    return columns;
}

// ---- what wakes a column

bool HOStageSlotsInPanel::IsAwake(int column) const {
    return !_isSubstage1Enabled || IsFound(TaskList[column].DropZoneForItemInSceneGameObjects);
}

SceneObjects HOStageSlotsInPanel::WhatWakes(int column) const {
    const HOTaskSlotsInPanel& task = TaskList[column];
    if (!_isSubstage1Enabled) return {};
    return {task.ItemInSceneGameObjects, task.DropZoneForItemInSceneGameObjects};
}

void HOStageSlotsInPanel::Init(StagedHOController& controller) {
    ColumnsStage::Init(controller);
    for (const HOTaskSlotsInPanel& task : TaskList) {  // what isn't played never slides away from over the others
        if (!_isSubstage1Enabled) ShowIfSet(task.PanelSlot1, {}, false);
        if (!_isSubstage2Enabled) ShowIfSet(task.PanelSlot2, {}, false);
        if (!_isSubstage3Enabled) ShowIfSet(task.PanelSlot3, {}, false);
    }
    for (int i = 0; _isSubstage1Enabled && i < static_cast<int>(TaskList.size()); ++i) {
        const HOTaskSlotsInPanel& task = TaskList[i];
        HOManager::SetInputGameObject(task.ItemInSceneGameObjects.Get(), false);
        HOManager::SetInputGameObject(task.DropZoneForItemInSceneGameObjects.Get(), false);
        HOManager::SetVisibleGameObject(task.CompletedForItemInSceneGameObjects.Get(), false);
        auto* item = task.ItemInSceneGameObjects ? task.ItemInSceneGameObjects->Get<DraggableObjectForStageCorrelate>()
                                                 : nullptr;
        if (item) item->OnDrop = [this, i] { Drop(i); };
    }
}

void HOStageSlotsInPanel::Drop(int thing) {
    SceneObject& item = *TaskList[thing].ItemInSceneGameObjects;
    for (int i = 0; i < static_cast<int>(TaskList.size()); ++i) {
        SceneObject* zone = TaskList[i].DropZoneForItemInSceneGameObjects.Get();
        const bool mayLieThere = i == thing || _substage1Type == Substage1Type::IdenticalItems;
        if (!mayLieThere || IsAwake(i) || !DraggableObjectsController::IsGameObjectsIntersects(&item, zone)) continue;
        HOManager::SetVisibleGameObject(&item, false);
        HOManager::SetInputGameObject(&item, false);
        SetEvents({{item.Name(), true}, {zone->Name(), true}});
        auto* withEffects = zone->Get<OnHOSpriteFoundClickEvent>();
        return withEffects ? withEffects->TaskFound() : HOManager::TaskFound(*zone);
    }
    item.Need<DraggableObjectForStageCorrelate>().EndDragAndMoveToPosition(nullptr);
}

void HOStageSlotsInPanel::TaskFound(SceneObject* taskGameObject, Callback functionEnd) {
    for (int i = 0; _isSubstage1Enabled && taskGameObject && i < static_cast<int>(TaskList.size()); ++i)
        if (TaskList[i].DropZoneForItemInSceneGameObjects == taskGameObject) {
            _hOController->StartRoutine(Wake(i, std::move(functionEnd)));
            return;
        }
    ColumnsStage::TaskFound(taskGameObject, std::move(functionEnd));
}

Routine HOStageSlotsInPanel::Wake(int column, Callback functionEnd) {
    const HOTaskSlotsInPanel& task = TaskList[column];
    SetEventDone(task.DropZoneForItemInSceneGameObjects->Name());
    OnTaskComplete();
    HOManager::Reveal(task.CompletedForItemInSceneGameObjects.Get());
    UpdateInputs();
    UpdateLockedTaskIndication();
    co_await Slide(task.PanelSlot1);
    functionEnd();
}

void HOStageSlotsInPanel::ShowDoneTasks(bool isWithChangesInPanel) {
    for (HOTaskSlotsInPanel& task : TaskList) {
        for (HOTask& subtask : task.SubtaskList)
            if (_isSubstage2Enabled && IsSubtaskDone(subtask.ListTaskGameObjects)) subtask.LoadCompleteEffects();
        if (!_isSubstage1Enabled) continue;
        if (IsFound(task.ItemInSceneGameObjects))
            HOManager::SetVisibleGameObject(task.ItemInSceneGameObjects.Get(), false);
        if (!IsFound(task.DropZoneForItemInSceneGameObjects)) continue;
        HOManager::Reveal(task.CompletedForItemInSceneGameObjects.Get());
        LoadEffectsOf(task.DropZoneForItemInSceneGameObjects);
        SlideDown(task.PanelSlot1);
    }
    ColumnsStage::ShowDoneTasks(isWithChangesInPanel);
}

// An item may hang on a place, so its turn comes later.
void HOStageSlotsInPanel::UpdateInputs() {
    for (const auto object :
         {&HOTaskSlotsInPanel::DropZoneForItemInSceneGameObjects, &HOTaskSlotsInPanel::ItemInSceneGameObjects})
        for (const HOTaskSlotsInPanel& task : TaskList)
            if (_isSubstage1Enabled && task.*object)
                HOManager::SetInputGameObject((task.*object).Get(), !IsFound(task.*object));
    ColumnsStage::UpdateInputs();
}

bool HOStageSlotsInPanel::MayItemsBeUsed() const { return !HOManager::CurrentOpenedNote; }

// ---- labels

std::vector<LabelsInCustomPanelInfo> HOStageSlotsInPanel::Labels() const {
    std::vector<LabelsInCustomPanelInfo> labels;
    for (const HOTaskSlotsInPanel& task : TaskList) {
        if (!_isSubstage2Enabled) break;
        LabelsInCustomPanelInfo& slot = labels.emplace_back();
        slot.SlotGameObject = task.PanelSlot2;
        for (const HOTask& subtask : task.SubtaskList) {
            HOTask& label = slot.TaskList.emplace_back();
            label.TaskName = subtask.TaskName;
            label.ListTaskGameObjects = subtask.ListTaskGameObjects;
        }
    }
    return labels;
}

void HOStageSlotsInPanel::ShowFound(int column, int subtask, bool isInPanel) {
    const HOTask& task = TaskList[column].SubtaskList[subtask];
    if (isInPanel && _panel->HasTask(task.TaskName)) _panel->CompleteTask(task.TaskName, true);
}

Routine HOStageSlotsInPanel::ShowSubtaskDone(int column, int subtask) {
    const auto isOver = std::make_shared<bool>(false);
    TaskList[column].SubtaskList[subtask].ShowCompleteEffects(*_hOController, [isOver] { *isOver = true; });
    while (!*isOver) co_await NextFrame();
}

// Whether its column is awake or not. But nothing is explained that still lies below the first slot.
void HOStageSlotsInPanel::UpdateLockedTaskIndication() {
    std::vector<HOToDo> left;
    for (int i = 0; _isSubstage2Enabled && i < static_cast<int>(TaskList.size()); ++i) {
        if (TaskList[i].PanelSlot1 && !IsAwake(i)) continue;
        for (const HOTask& subtask : TaskList[i].SubtaskList)
            for (const auto& thing : subtask.ListTaskGameObjects)
                if (!IsFound(thing)) left.push_back({subtask.TaskName, {thing}, {thing}});
    }
    ShowLocks(left);
}

// ---- hints

Ref<SceneObject> HOStageSlotsInPanel::ItemFor(const HOTaskSlotsInPanel& task) const {
    if (_substage1Type == Substage1Type::DifferentItems) return task.ItemInSceneGameObjects;
    for (const HOTaskSlotsInPanel& giver : TaskList) {
        const Ref<SceneObject>& item = giver.ItemInSceneGameObjects;
        if (!IsFound(item) && !HOManager::IsGameObjectLockedByMarks(*item, MarkList, *this)) return item;
    }
    return nullptr;
}

std::vector<HOToDo> HOStageSlotsInPanel::WhatIsLeft() const {
    std::vector<HOToDo> left;
    for (int i = 0; _isSubstage1Enabled && i < static_cast<int>(TaskList.size()); ++i) {
        if (IsAwake(i)) continue;
        SceneObjects both{ItemFor(TaskList[i]), TaskList[i].DropZoneForItemInSceneGameObjects};
        std::erase(both, nullptr);
        left.push_back({TaskList[i].TaskName, WhereTheyLie(both), both});
    }
    const std::vector<HOToDo> others = ColumnsStage::WhatIsLeft();
    left.insert(left.end(), others.begin(), others.end());
    return left;
}

REGISTER_RECORD(HOStageSlotsInPanel);
