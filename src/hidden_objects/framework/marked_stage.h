#pragma once

#include "engine/base/list.h"
#include "hidden_objects/framework/ho_notes.h"
#include "hidden_objects/framework/ho_stage_base.h"
#include "hidden_objects/framework/stage_panel.h"
#include "hidden_objects/pages/ho_pages_base.h"

#include <span>

class HOZoneComponent;

// Something that a task still asks for: a thing to be found, or to be brought to its place.
struct HOToDo {
    std::string TaskName;
    SceneObjects Where;    // where these lie says which way a hint leads
    SceneObjects Objects;  // what takes part in it: a mark can lock each, and a hint points at all
    SceneObjects Place{};  // what must be in view, or it has a padlock; none: all of them

    const SceneObjects& InView() const { return Place.empty() ? Where : Place; }
};

// A stage whose tasks stand on a panel. Marks may lock some of them until something else has been done. Which tasks
// are shown as locked and where hints lead follows from what is left to do, which each kind of stage tells.
class MarkedStage : public HOStageBase {
    BOOST_DESCRIBE_CLASS(MarkedStage, (HOStageBase), (PageComponent, MarkList), (), ())

public:
    Ref<HOPagesBase> PageComponent;  // whose pages the things lie on
    List<HOMark> MarkList;

    void Init(StagedHOController& controller) override;
    void CompletePreviousTasks(bool isWithChangesInPanel) override;
    bool CanGoOn() const override;
    void WinStage(Callback functionEnd) override;
    void OnHOClose() override;

    void MarkExecute(const std::string& markName) override;
    void UpdateInputs() override;  // of the marks, and off for what they lock
    void UpdateLockedTaskIndication() override;
    HOHint GetHintInfo() override;
    std::vector<std::string> GetIDListForSaveInBit() const override;  // of the marks

protected:
    virtual void ShowDoneTasks(bool isWithChangesInPanel) = 0;  // after the marks that had to come first
    virtual std::vector<HOToDo> WhatIsLeft() const = 0;         // in the order of the tasks

    virtual std::vector<std::string> AvailableTasks() const { return _panel->GetAvailableTaskList(); }
    virtual void SetTaskLocked(const std::string& taskName, TaskLock lock);
    virtual bool IsHintRandom() const { return true; }
    virtual const HOZoneComponent* ZoneForLocks() const;   // what lies outside it has a padlock
    virtual bool DoesOneLockHoldAll() const;               // of a task's things
    void ShowLocks(const std::vector<HOToDo>& left);       // and why each is there
    bool CanBeDoneNow(const std::string& taskName) const;  // else it is shown with a padlock

    std::vector<std::string> IdsWithMarks(const SceneObjects& things) const;  // in the order in which they are saved
    static void WarnOfUnknown(const SceneObject* thing);                      // that was said to be found

    void SetInput(SceneObject* object, bool isInput) const;                 // of a thing to be pressed
    std::vector<HOHintAction> WhatCanBeDone() const;                        // free things, and open marks
    SceneObjects PlacesOf(const std::vector<HOHintAction>& actions) const;  // or the close-ups and notes around them
    SceneObjects WhereTheyLie(const SceneObjects& both) const;              // for a hint: those that lead somewhere
    static bool Has(const std::vector<std::string>& names, const std::string& name);

    StagePanel _panel;

private:
    bool IsLocked(const HOToDo& toDo) const;
    TaskLock LockOf(std::span<const HOToDo> task) const;
    bool LiesElsewhere(const HOToDo& toDo) const;
};
