#pragma once

#include "engine/base/list.h"
#include "hidden_objects/classic/columns_stage.h"

struct HOSubtask {
    std::string SubtaskName;
    SceneObjects ListTaskGameObjects;
    Ref<SceneObject> IconInPanelGameObjects;  // goes when all of them are found
};
BOOST_DESCRIBE_STRUCT(HOSubtask, (), (SubtaskName, ListTaskGameObjects, IconInPanelGameObjects))

struct HOTaskSlotsInPanel2 {
    std::string TaskName;
    Ref<SceneObject> PanelSlot1;
    List<HOSubtask> SubtaskList;
    Ref<SceneObject> PanelSlot2, ItemInPanelGameObjects, DropZoneForItemInPanelGameObjects,
        CompletedForItemInPanelGameObjects;
};
BOOST_DESCRIBE_STRUCT(HOTaskSlotsInPanel2, (),
                      (TaskName, PanelSlot1, SubtaskList, PanelSlot2, ItemInPanelGameObjects,
                       DropZoneForItemInPanelGameObjects, CompletedForItemInPanelGameObjects))

// Pictures in the panel say what is looked for; nothing has to be woken first.
class HOStageSlotsInPanel2 final : public ColumnsStage {
    BOOST_DESCRIBE_CLASS(HOStageSlotsInPanel2, (ColumnsStage), (TaskList), (), ())

public:
    List<HOTaskSlotsInPanel2> TaskList;

protected:
    std::vector<Column> MakeColumns() const override;
    std::string NameOf(int column, int subtask) const override {
        return TaskList[column].SubtaskList[subtask].SubtaskName;
    }
    void ShowFound(int column, int subtask, bool isInPanel) override;
};
