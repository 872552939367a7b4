#pragma once

#include "engine/base/list.h"
#include "hidden_objects/classic/columns_stage.h"

// Something in the scene is dragged to its place and wakes a column, which then names its things.
struct HOTaskSlotsInPanel {
    std::string TaskName;
    Ref<SceneObject> PanelSlot1, ItemInSceneGameObjects, DropZoneForItemInSceneGameObjects,
        CompletedForItemInSceneGameObjects;
    Ref<SceneObject> PanelSlot2;
    List<HOTask> SubtaskList;
    Ref<SceneObject> PanelSlot3, ItemInPanelGameObjects, DropZoneForItemInPanelGameObjects,
        CompletedForItemInPanelGameObjects;
};
BOOST_DESCRIBE_STRUCT(HOTaskSlotsInPanel, (),
                      (TaskName, PanelSlot1, ItemInSceneGameObjects, DropZoneForItemInSceneGameObjects,
                       CompletedForItemInSceneGameObjects, PanelSlot2, SubtaskList, PanelSlot3, ItemInPanelGameObjects,
                       DropZoneForItemInPanelGameObjects, CompletedForItemInPanelGameObjects))

class HOStageSlotsInPanel final : public ColumnsStage {
public:
    enum class Substage1Type { DifferentItems, IdenticalItems };  // or any of them will do
    BOOST_DESCRIBE_NESTED_ENUM(Substage1Type, DifferentItems, IdenticalItems)

private:
    BOOST_DESCRIBE_CLASS(HOStageSlotsInPanel, (ColumnsStage), (TaskList), (),
                         (_substage1Type, _isSubstage1Enabled, _isSubstage2Enabled, _isSubstage3Enabled))

public:
    List<HOTaskSlotsInPanel> TaskList;

    void Init(StagedHOController& controller) override;
    void TaskFound(SceneObject* taskGameObject, Callback functionEnd) override;
    void UpdateInputs() override;
    void UpdateLockedTaskIndication() override;

protected:
    void ShowDoneTasks(bool isWithChangesInPanel) override;
    std::vector<Column> MakeColumns() const override;
    bool IsAwake(int column) const override;
    SceneObjects WhatWakes(int column) const override;
    bool MayItemsBeUsed() const override;
    std::vector<LabelsInCustomPanelInfo> Labels() const override;
    std::string NameOf(int column, int subtask) const override {
        return TaskList[column].SubtaskList[subtask].TaskName;
    }
    void ShowFound(int column, int subtask, bool isInPanel) override;
    Routine ShowSubtaskDone(int column, int subtask) override;
    std::vector<HOToDo> WhatIsLeft() const override;
    bool DoesOneLockHoldAll() const override { return true; }
    void SetTaskLocked(const std::string& taskName, TaskLock lock) override {
        MarkedStage::SetTaskLocked(taskName, lock);
    }

private:
    void Drop(int thing);
    Ref<SceneObject> ItemFor(const HOTaskSlotsInPanel& task) const;  // that wakes it; none while all are locked
    Routine Wake(int column, Callback functionEnd);

    Substage1Type _substage1Type = Substage1Type::DifferentItems;
    bool _isSubstage1Enabled = true, _isSubstage2Enabled = true, _isSubstage3Enabled = true;
};
