#pragma once

#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/image.h"
#include "kits/stages/stage_shell.h"
#include "kits/wishes.h"
#include "scenes/actions/action_step.h"

// What the picklock touches: it stays as it is once it was touched often enough.
struct Lockpart {
    int NumberOfNeededTouches = 1;
    int ClickOrderIndex = 0;             // whose turn it is, from 0 on
    StepList OnPicklockTouchSteps;       // each touch; also what a finished part looks like
    StepList ResetSteps;                 // it springs back; none: what it looked like is taken back
    StepList NotEnoughSteps;             // as well, where it has to be touched again; none are needed
    StepList OutOfTurnSteps;             // as well, where another one should have come first; none are needed
    List<Ref<Tintable>> MissingTouches;  // one is seen for each touch that is still needed; none are needed

    bool WasTouched = false;  // so that there is something to spring back
};
BOOST_DESCRIBE_STRUCT(Lockpart, (),
                      (NumberOfNeededTouches, ClickOrderIndex, OnPicklockTouchSteps, ResetSteps, NotEnoughSteps,
                       OutOfTurnSteps, MissingTouches))

struct MmgBreakinglock3State : IMgStageState {
    List<int> LockpartsTouchCounter;
    int PicklockPosition = 0;
};
BOOST_DESCRIBE_STRUCT(MmgBreakinglock3State, (), (LockpartsTouchCounter, PicklockPosition))

// A picklock goes from part to part and touches them. Each has its turn: out of turn, all of them spring back.
class MmgBreakinglock3Stage final : public WishStage<StageShell<MmgBreakinglock3State>> {
    BOOST_DESCRIBE_CLASS(MmgBreakinglock3Stage, (WishStage<StageShell<MmgBreakinglock3State>>),
                         (MovePicklock, TryLockpart, GoAndTry), (),
                         (_picklock, _picklockPositions, _picklockSideMoveTime, _picklockSteps, _lockparts, _moveSound))

public:
    using State = MmgBreakinglock3State;

    void Init() override {}
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return Finished() == Count(); }

    void MovePicklock(int direction);  // by so many positions
    void TryLockpart();                // the one that it faces
    void GoAndTry(int part);           // both, for parts that can be pressed themselves

protected:
    State GetSolvedState() const override;
    std::optional<Routine> JourneyTo(const State& state) override { return SpringTo(state); }

private:
    int Count() const { return static_cast<int>(_lockparts.size()); }
    bool IsFinished(const State& state, int part) const {
        return state.LockpartsTouchCounter[part] == _lockparts[part].NumberOfNeededTouches;
    }
    int Finished() const;  // how many are; it is the next one's turn
    void ShowMissingTouches(const State& state, float seconds);

    Routine GoTo(int position);
    Routine Touch();
    void RefuseTurn(const Lockpart& touched);
    RoutineHandle SpringBack(const Lockpart& part);
    Routine SpringTo(State state);

    Ref<SceneObject> _picklock;
    List<Vec2> _picklockPositions;  // one for each part, and maybe more
    float _picklockSideMoveTime = 0.3f;
    StepList _picklockSteps;  // each touch, whatever it brings about
    List<Lockpart> _lockparts;
    Asset<AudioClip> _moveSound;
};
