#pragma once

#include "hidden_objects/framework/marked_stage.h"

// A thing and the place where it belongs. The thing carries a DraggableObject whose drop reports the place as found.
struct HOTaskDragDrop {
    std::string TaskName;
    Ref<SceneObject> DropItemGameObjects, DropZoneGameObjects;
    Ref<SceneObject> CompletedGameObjects;  // seen when it is there
    Ref<SceneObject> ItemPanelGameObjects;  // its picture on a panel of pictures
};
BOOST_DESCRIBE_STRUCT(HOTaskDragDrop, (),
                      (TaskName, DropItemGameObjects, DropZoneGameObjects, CompletedGameObjects, ItemPanelGameObjects))

// Things of the scene are brought to their places. The panel names them, shows them, or counts them in a text.
class DropStage : public MarkedStage {
    BOOST_DESCRIBE_CLASS(DropStage, (MarkedStage), (TaskList), (), ())

public:
    std::vector<HOTaskDragDrop> TaskList;

    void Init(StagedHOController& controller) override;
    void CompletePreviousTasks(bool isWithChangesInPanel) override;
    bool IsWin() const override { return CountDone() == static_cast<int>(TaskList.size()); }

    void TaskFound(SceneObject* taskGameObject, Callback functionEnd) override;
    void UpdateInputs() override;

    int GetTotalValueForCounter() const override { return static_cast<int>(TaskList.size()); }
    int GetCurrentValueForCounter() const override { return CountDone(); }
    int GetTotalCorrectClicksCount() const override { return GetTotalValueForCounter(); }
    int GetCurrentCorrectClicksCount() const override { return CountDone(); }
    std::vector<std::string> GetIDListForSaveInBit() const override;

protected:
    enum class Shown { Names, Pictures, Count };
    virtual Shown HowTasksAreShown() const = 0;

    void LoadPanel(const ItemPanelSettings& settings = {});  // which has been shown
    std::vector<HOToDo> WhatIsLeft() const override;
    std::vector<std::string> AvailableTasks() const override;
    void SetTaskLocked(const std::string& taskName, bool isLocked) override;

private:
    bool IsDone(const HOTaskDragDrop& task) const;
    int CountDone() const;
    void CompleteInPanel(const HOTaskDragDrop& task, bool isWithAnimation);
    void UpdateBigText();
};
