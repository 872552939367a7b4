#include "hidden_objects/classic/ho_stage_slots_in_panel_2.h"

#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"

std::vector<ColumnsStage::Column> HOStageSlotsInPanel2::MakeColumns() const {
    std::vector<Column> columns;
    for (const HOTaskSlotsInPanel2& task : TaskList) {
        Column& column = columns.emplace_back();
        for (const HOSubtask& subtask : task.SubtaskList) column.Subtasks.push_back(subtask.ListTaskGameObjects);
        column.FindSlot = task.PanelSlot1;
        column.ItemSlot = task.PanelSlot2;
        column.Item = task.ItemInPanelGameObjects;
        column.Zone = task.DropZoneForItemInPanelGameObjects;
        column.Completed = task.CompletedForItemInPanelGameObjects;
    }
    return columns;
}

void HOStageSlotsInPanel2::ShowFound(int column, int subtask, bool) {
    const HOSubtask& done = TaskList[column].SubtaskList[subtask];
    if (IsSubtaskDone(done.ListTaskGameObjects))
        HOManager::SetVisibleGameObject(done.IconInPanelGameObjects.Get(), false);
}

REGISTER_RECORD(HOStageSlotsInPanel2);
