#pragma once

#include "hidden_objects/framework/ho_task.h"
#include "scenes/actions/action_step.h"

#include <map>

class StagedHOController;

enum class HOStageCounterMode { TASK = 1, SUBTASK = 2 };  // what counts for the panel's counter
BOOST_DESCRIBE_ENUM(HOStageCounterMode, TASK, SUBTASK)

// One part of a hidden-object scene; when it is won, the next one begins. All it remembers are events that are
// done, each with a name of its own within the stage. The same stages serve whole scenes and small ones inside
// a close-up: what differs there they ask of their controller.
class HOStageBase : public Record {
    BOOST_DESCRIBE_CLASS(HOStageBase, (Record), (StageName, WinActionList, IsDontCloseNotesAndZZOnWin), (),
                         (_isTaskCounterVisible, _renamedPanelTitleKey, _isAddedLater))

public:
    using Callback = std::function<void()>;

    std::string StageName;
    StepList WinActionList;
    bool IsDontCloseNotesAndZZOnWin = false;

    // Its life. Init comes before anything is known of what has been done. What was done before is shown without
    // effects, in the panel too if the stage has just loaded it.
    virtual void Init(StagedHOController& controller);
    virtual void LoadStage();  // is played from now on
    virtual void CompletePreviousTasks(bool isWithChangesInPanel);
    virtual bool IsWin() const = 0;
    virtual bool CanGoOn() const { return true; }  // or all that is left has still to come from elsewhere
    virtual void WinStage(Callback functionEnd);
    virtual void OnHOClose() {}  // won, or left

    // What the player does. A find is recorded before TaskFound returns, and functionEnd is called once, when all
    // that it shows is over.
    virtual void TaskFound(SceneObject* spriteName, Callback functionEnd) = 0;
    virtual void MarkExecute(const std::string& markName);
    virtual void UpdateInputs() {}
    virtual void UpdateLockedTaskIndication() {}
    virtual HOHint GetHintInfo() = 0;

    virtual int GetTotalValueForCounter() const = 0;
    virtual int GetCurrentValueForCounter() const = 0;
    virtual int GetTotalCorrectClicksCount() const = 0;
    virtual int GetCurrentCorrectClicksCount() const = 0;

    // Its events; saved names carry the stage's own before them.
    virtual std::vector<std::string> GetIDListForSaveInBit() const = 0;
    bool IsAddedLater() const { return _isAddedLater; }
    bool IsEventDone(const std::string& eventName) const;
    void SetEventDone(const std::string& eventName);
    void SetEventUndone(const std::string& eventName);
    void SetEvents(const std::map<std::string, bool>& events);  // done or not, all in one save

protected:
    std::string IdOf(const std::string& eventName) const { return StageName + "_" + eventName; }
    void OnTaskComplete();
    Callback WhileItLives(Callback callback) const;  // silent once the scene is gone

    bool _isTaskCounterVisible = false;
    std::string _renamedPanelTitleKey;  // what it is called, on a plate above the panel
    bool _isAddedLater = false;         // to a search that players may have begun: its events are numbered last
    Ref<StagedHOController> _hOController;
};
