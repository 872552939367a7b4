#pragma once

#include "engine/base/list.h"
#include "hidden_objects/framework/marked_stage.h"

enum class TASKFOUNDDISAPPEARMODE {  // how a found thing leaves
    HIDEWITHFX,                      // it dissolves
    SHOWLIGHT,                       // it stays, and the object called as it and "Light" lights up
    HIDEWITHFXANDSHOWLIGHT,
    FLIGHTTOPANEL
};
BOOST_DESCRIBE_ENUM(TASKFOUNDDISAPPEARMODE, HIDEWITHFX, SHOWLIGHT, HIDEWITHFXANDSHOWLIGHT, FLIGHTTOPANEL)

// The stages in which things are found: all things of all tasks. What differs from kind to kind is the panel that says
// what to look for.
class FindStage : public MarkedStage {
    BOOST_DESCRIBE_CLASS(FindStage, (MarkedStage),
                         (TaskFoundDisappearMode, CounterMode, IsFoundTaskTextAppearance, TaskList), (), ())

public:
    TASKFOUNDDISAPPEARMODE TaskFoundDisappearMode = TASKFOUNDDISAPPEARMODE::HIDEWITHFX;
    HOStageCounterMode CounterMode = HOStageCounterMode::TASK;
    bool IsFoundTaskTextAppearance = false;  // its name rises from a found thing
    List<HOTask> TaskList;

    void Init(StagedHOController& controller) override;
    bool IsWin() const override;

    void TaskFound(SceneObject* taskGameObject, Callback functionEnd) override;
    void UpdateInputs() override;

    int GetTotalValueForCounter() const override;
    int GetCurrentValueForCounter() const override;
    int GetTotalCorrectClicksCount() const override;
    int GetCurrentCorrectClicksCount() const override;
    std::vector<std::string> GetIDListForSaveInBit() const override;

protected:
    void ShowDoneTasks(bool isWithChangesInPanel) override;
    std::vector<HOToDo> WhatIsLeft() const override;
    std::vector<std::string> AvailableTasks() const override;

    // Its panel.
    virtual void CompleteInPanel(const HOTask& task, bool isWithAnimation);
    virtual bool DoesPanelChangeAtOnce() const { return false; }  // else when the found thing has gone
    SceneObject* FindPictureOf(const HOTask& task, Search search = Search::WithInactive);  // called as it and
                                                                                           // "ItemPanelObject"

    virtual void PlayFoundSound() const;

    bool IsFound(const Ref<SceneObject>& object) const { return !object || IsEventDone(object->Name()); }
    int CountLeft(const HOTask& task) const;
    bool IsTaskCompleted(const HOTask& task) const { return CountLeft(task) == 0; }

private:
    bool ShowsLight() const;
    void Disappear(SceneObject& object, const HOTask& task, Callback onEnd) const;
    void ShowLight(const SceneObject& object, const Callback& onEnd, float seconds = 0.2f) const;
    void HasDisappeared(HOTask& task, bool isTaskComplete, const Callback& functionEnd);

    List<std::string> _tasksWithoutPicture;  // no panel can offer them, so they are always open
};
