#pragma once

#include "engine/base/list.h"
#include "engine/input/input_lock.h"
#include "kits/stages/stage_controller_base.h"
#include "kits/stages/staged_state.h"

class StageLine;

// What the owner of a line of stages adds to it.
class IStageLineOwner {
public:
    virtual void SaveStages() = 0;                // something has changed
    virtual void OnStageIsNext(StageLine&) {}     // its state isn't shown yet
    virtual void OnStageFailed(StageLine& line);  // begins it anew
    virtual void OnStageEnded(StageLine& line);   // goes on to the next one
    virtual void OnLastStageSolved() {}           // its end is still to be seen
    virtual void OnStagesWon(StageLine& line) = 0;

protected:
    ~IStageLineOwner() = default;
};

// Plays stages one after another, for whoever has some: a mini-game, a puzzle in a place, one line of several
// that lie side by side. From a stage's win to the moment when the next one can be played, during a skip and
// during a reset it holds the input lock.
//
// Its owner, the host of its routines, may be switched off at any moment. Then it calls BreakOff, and all that
// is under way ends without a trace; what has changed was saved before it was shown.
class StageLine {
public:
    StageLine(Component& host, IStageLineOwner& owner) : _host(host), _owner(owner) {}

    const List<Ref<AMgStageControllerBase>>& Stages() const { return _stages; }
    AMgStageControllerBase& Current() const { return *_stages[_state.CurrentStageIndex]; }
    const MgStagedState& State() const { return _state; }
    bool IsWon() const { return _isWon; }  // and over: a solved board may still wait for its lever

    // In this order. Each time it starts, its state is a saved one that fits, or a new one.
    void Init(const std::vector<Ref<AMgStageControllerBase>>& stages, bool keepsAllStates);  // counts once
    bool SetState(MgStagedState saved, bool isWon = false);
    void SetDefaultState(bool ofAll = false);     // otherwise each stage gets its own when it begins
    void StartAgain();                            // likewise, by a reset of the whole game
    void Show();                                  // the stages by their states
    void Begin(std::function<void()> then = {});  // the present one, or goes on with a skip that was broken off
    void ShowAsWon();                             // instead of that

    // Whoever takes the next thing while the last one still moves isn't kept waiting: ask it each frame.
    void TakeUpPress() const;

    void CheckWin();
    void GoToNextStage();
    void Skip();  // the present stage, and those after it that are skippable in a chain
    void SkipAll(const std::function<void()>& showWin);  // at once; that gives the last stage its state
    void Reset();                                        // the present stage
    void WhenAtRest(std::function<void()> next);         // after the player's move, unless that ends the stage

    void BreakOff();

private:
    std::function<void()> Then(void (StageLine::*step)());
    int Last() const { return static_cast<int>(_stages.size()) - 1; }
    void Lock() { _inputLock = InputLock::Get().Take(this); }

    static std::string DefaultStateOf(AMgStageControllerBase& stage);
    static void Show(AMgStageControllerBase& stage, const std::string& state);
    void ShowBeforeItsTurn(AMgStageControllerBase& stage);
    void StoreDefaultStateOfCurrent();
    void SwitchOnCurrent();
    void LetLaterOnesWait();
    void Listen();
    void ListenToState();
    void ListenNoMore();
    void AfterBeginTasksOnLoad();
    void GoOnOrSkip();
    void TellBegun();
    bool IsOver() const;
    void LetPlay();
    void TellIfNothingIsAsked() const;
    void EndCurrent();
    void TellEnd();
    void AfterBeginTasks();
    bool MayBreakIn() const;
    bool BreakIn();
    void SkipCurrent(bool isChained);
    Routine PlaySkip(bool isChained);
    void EndSkip();
    Routine WaitForRest(std::function<void()> next);
    void Hide();
    void ShowReset();
    void SetVisible(bool isVisible, void (StageLine::*next)());

    Component& _host;
    IStageLineOwner& _owner;
    List<Ref<AMgStageControllerBase>> _stages;
    bool _keepsAllStates = false;

    MgStagedState _state;
    bool _isWon = false;
    int _run = 0;                    // counts how often it was broken off
    List<Ref<SceneObject>> _waited;  // for their turn, switched off
    std::function<void()> _whenBegun;
    List<Subscription> _listening;
    InputLock::Token _inputLock;
};
