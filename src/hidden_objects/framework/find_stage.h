#pragma once

#include "hidden_objects/framework/counted_task.h"
#include "hidden_objects/framework/ho_notes.h"
#include "hidden_objects/framework/ho_stage_base.h"

class HOZoneComponent;

enum class TASKFOUNDDISAPPEARMODE {  // how a found thing leaves
    HIDEWITHFX,                      // it dissolves
    SHOWLIGHT,                       // it stays, and the object called as it and "Light" lights up
    HIDEWITHFXANDSHOWLIGHT,
    FLIGHTTOPANEL
};
BOOST_DESCRIBE_ENUM(TASKFOUNDDISAPPEARMODE, HIDEWITHFX, SHOWLIGHT, HIDEWITHFXANDSHOWLIGHT, FLIGHTTOPANEL)

// The stages in which things are found: all things of all tasks. Some can be locked by marks. What differs from kind
// to kind is the panel that says what to look for.
class FindStage : public HOStageBase {
    BOOST_DESCRIBE_CLASS(FindStage, (HOStageBase),
                         (TaskFoundDisappearMode, CounterMode, IsFoundTaskTextAppearance, PageComponent, TaskList,
                          MarkList),
                         (), ())

public:
    TASKFOUNDDISAPPEARMODE TaskFoundDisappearMode = TASKFOUNDDISAPPEARMODE::HIDEWITHFX;
    HOStageCounterMode CounterMode = HOStageCounterMode::TASK;
    bool IsFoundTaskTextAppearance = false;  // its name rises from a found thing
    Ref<HOPagesBase> PageComponent;          // whose pages the things lie on
    std::vector<HOTask> TaskList;
    std::vector<HOMark> MarkList;

    void Init(StagedHOController& controller) override;
    void CompletePreviousTasks(bool isWithChangesInPanel) override;
    bool IsWin() const override;

    void TaskFound(SceneObject* taskGameObject, Callback functionEnd) override;
    void MarkExecute(const std::string& markName) override;
    void UpdateInputs() override;
    void UpdateLockedTaskIndication() override;
    SceneObjects GetHintInfo() override;

    int GetTotalValueForCounter() const override;
    int GetCurrentValueForCounter() const override;
    int GetTotalCorrectClicksCount() const override;
    int GetCurrentCorrectClicksCount() const override;
    std::vector<std::string> GetIDListForSaveInBit() const override;

protected:
    // Its panel.
    virtual IHOTaskPanel* Panel() const = 0;
    virtual std::vector<std::string> AvailableTasks() const;  // as it shows them, and those that it lacks
    virtual void CompleteInPanel(const HOTask& task, bool isWithAnimation);
    virtual void SetTaskLocked(const HOTask& task, bool isLocked);

    virtual void PlayFoundSound() const;
    virtual void HasFound() {}  // it is recorded and still to be seen
    virtual bool IsHintRandom() const { return true; }

    bool IsFound(const Ref<SceneObject>& object) const { return !object || IsEventDone(object->Name()); }
    int CountLeft(const HOTask& task) const;
    bool IsTaskCompleted(const HOTask& task) const { return CountLeft(task) == 0; }

private:
    bool ShowsLight() const;
    void SetInput(SceneObject* object, bool isInput) const;
    void Disappear(SceneObject& object, const HOTask& task, Callback onEnd) const;
    void ShowLight(const SceneObject& object, const Callback& onEnd) const;
    void HasDisappeared(HOTask& task, bool isTaskComplete, const Callback& functionEnd);
    bool CanBeFoundNow(const HOTask& task, const HOZoneComponent* zone) const;
    std::vector<HOHintAction> GetHintActions() const;
    SceneObjects GetPlacesOfRest() const;
};
