#pragma once

#include "engine/assets/assets.h"
#include "engine/base/event.h"
#include "engine/content/strings.h"
#include "engine/objects/component.h"
#include "engine/routines/routine.h"
#include "kits/stages/stage_task.h"

#include <functional>
#include <string>
#include <vector>

class AudioClip;
class StepList;

// One stage of a mini-game as its manager sees it. Stages derive from AMgStageController.
//
// A close-up can be closed and opened again in the middle of a game. Then the stage, whose routines have
// ended, gets its state and begins again, without another Init.
class AMgStageControllerBase : public Component {
    BOOST_DESCRIBE_CLASS(AMgStageControllerBase, (Component), (), (),
                         (_infoString, _overrideMgResetSfx, _beginTasks, _endTasks, IsSkippableInChain))

public:
    using Callback = std::function<void()>;

    Event<const std::string&> OnStateUpdate;  // the whole new state, to be saved
    Event<> OnStageCompleted;                 // asks the manager to look whether it is won
    Event<> OnStageFailed;                    // asks it for a reset
    Event<> OnSkipEnded;                      // a skip that was not to solve it; play goes on

    bool IsSkippableInChain = false;  // skipped as well when the stage before it is
    // The player may do something.
    bool IsActiveStage() const { return _isActiveStage && !_isInterrupted && !IsBusy(); }
    bool IsUnderWay() const { return _isActiveStage; }  // from its begin to its end
    virtual bool IsBusy() const { return false; }       // a move still happens
    std::string InfoString() const;                     // on the panel; empty: the game's own text for this stage
    const Asset<AudioClip>& OverrideResetSfx() const { return _overrideMgResetSfx; }

    // In the order in which the manager calls them.
    virtual void Init() = 0;                                  // once
    virtual std::string GetSerializedDefaultState() = 0;      // of a new game
    virtual void SetSerializedState(const std::string&) = 0;  // shows it at once
    void InitBeginTasks();
    void LoadSteps();  // shows it as won
    virtual void BeginStage(Callback onComplete);
    void StartRun();   // the player has a say from here on
    void Interrupt();  // and no more: a skip or a reset begins
    void UndoSteps();  // what an author's steps have changed in play
    void UndoTasks();  // and in its tasks, if it is to begin again
    void StopRun() { _run.Stop(); }
    bool IsFoundLost();        // a saved game that is opened lost, and shows that, by the state that it shows
    virtual void FailAgain();  // it does so as in play: with its sound, its clip, its steps
    virtual bool StaysOpen() const { return false; }  // who has solved it can go on playing with it, and that is saved
    virtual void PutBack() {}  // what is carried lies where the state has it: time stops, or a skip or a reset begins
    virtual bool CheckWin() = 0;
    virtual void EndStage(Callback onComplete);
    virtual void SkipFarewell() {}  // what it leaves, at once: for whoever comes back to a later stage
    virtual void SetVisibleForReset(bool isVisible, Callback onComplete) = 0;
    virtual void OnReset() {}  // the board can't be seen; its new state comes next, _state is still the old one
    virtual void OnStartAgain() { OnReset(); }   // likewise, but it isn't faded: the whole game begins anew
    bool HasState() const { return _hasState; }  // it has been shown since the game was entered
    virtual Routine Skip(bool isChained) = 0;    // ends with OnStageCompleted; chained: another skip led here
    virtual std::vector<SceneObject*> GetHintObject() { return {}; }
    void OnManagerDisabled();

    virtual bool IsLost() { return false; }  // by the state that it shows

protected:
    bool IsWithinActiveZone() const;

    // Whether the board hears the pointer: from its begin to its end. Tasks that say otherwise have the last word.
    virtual void SetOpen(bool /*isOpen*/) {}

    // What is still to be seen of a solved stage. Its end tasks wait for it; the input is locked meanwhile.
    virtual Routine Farewell() { co_return; }

    // Runs what an author has hung on a moment of the game. It goes on beside it, unless a move awaits it. A reset or a
    // skip breaks it off and shows at once what it leaves behind; so whoever awaits it has nothing to ask afterwards. A
    // reset then takes back what it has changed.
    RoutineHandle RunSteps(const StepList& steps);
    void ShowSteps(const StepList& steps);  // at once: it has run them before the player left

    // Whether a lost board that was saved is seen once more before it begins anew. Others begin anew at once.
    virtual bool ShowsItsLoss() const { return false; }

    bool _hasState = false;

    // For a stage that still shows something once it is solved. Until the steps have ended nothing else can be done.
    void CompleteAfter(const StepList& steps);

    // What goes on by itself while the input is open: a clock, water, somebody on patrol. It ends when the game is
    // closed, reset, skipped, won or lost, and begins anew from the state.
    virtual Routine Run() { co_return; }

private:
    void Remember(const StepList& steps);
    void BreakOffSteps();
    Routine TakeLeave(Callback onComplete);

    LocalizedString _infoString;
    Asset<AudioClip> _overrideMgResetSfx;
    MgStageTasks _beginTasks, _endTasks;

    MgStageTasksSequence _beginTasksSequence, _endTasksSequence;
    bool _isActiveStage = false, _isInterrupted = false;
    RoutineHandle _run;
    struct RunningSteps {
        RoutineHandle run;
        std::function<void()> show;  // what they leave behind
    };
    std::vector<RunningSteps> _runningSteps;
    struct FormerSteps {
        unsigned number;  // of the first one; each list is here once
        std::function<void()> undo;
    };
    std::vector<FormerSteps> _formerSteps;
};

// For stages that want to know when their close-up is opened and closed.
struct IMgActiveZoneEventsHandler {
    virtual void OnOpenZone() = 0;
    virtual void OnPreCloseZone() = 0;

protected:
    ~IMgActiveZoneEventsHandler() = default;
};
