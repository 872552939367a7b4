#pragma once

#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "minigames/late_ghosts/ball_chain.h"

class SkeletonAnimator;

// A ghost, and the candles that keep it awake: each burst blows one out.
struct Turn {
    Ref<CanvasGroup> Path;  // seen while it is its turn
    Ref<SkeletonAnimator> Ghost;
    List<Ref<SceneObject>> Flames;
};
BOOST_DESCRIBE_STRUCT(Turn, (), (Path, Ghost, Flames))

struct MgFightWithGhostsState : IMgStageState {
    int CurrentTurn = 0;  // those before it sleep
};
BOOST_DESCRIBE_STRUCT(MgFightWithGhostsState, (), (CurrentTurn))

// Turn after turn a chain of marbles rolls towards a ghost's bell. The ghost sleeps when all its candles are out. It
// begins anew when the chain has rung the bell, or when too many marbles have been shot.
class MgFightWithGhostsStage final : public StageShell<MgFightWithGhostsState> {
    BOOST_DESCRIBE_CLASS(MgFightWithGhostsStage, (StageShell<MgFightWithGhostsState>), (), (),
                         (_turns, _maxPlayerShotCount, _shotMarks, _gameController, _shootingController, _dangerScreen,
                          _hitSound, _ghostDissapearSound, _attackSound))

public:
    using State = MgFightWithGhostsState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    bool CheckWin() override { return _state.CurrentTurn >= static_cast<int>(_turns.size()); }

protected:
    State GetSolvedState() const override { return {.CurrentTurn = static_cast<int>(_turns.size())}; }
    Routine Run() override;

private:
    Routine PlayTurn();
    Routine PutToSleep();
    Routine BeginAnew();
    void CheckBallHit(bool isCorrectHit);
    void BlowOutCandle();
    void OnPathEnd();
    void Attack();
    void ShowPath(float seconds);
    void ShowFlames();
    Turn& Now() { return _turns[_state.CurrentTurn]; }

    List<Turn> _turns;
    int _maxPlayerShotCount = 8;  // that hit, in one turn
    List<Ref<SceneObject>> _shotMarks;
    Ref<MgFightWithGhostsGameController> _gameController;
    Ref<MgFightWithGhostsBallShootingController> _shootingController;
    Ref<CanvasGroup> _dangerScreen;
    Asset<AudioClip> _hitSound, _ghostDissapearSound, _attackSound;

    int _shots = 0, _health = 0;  // of this turn
    bool _isPathEnded = false;
    float _fright = 0;  // seconds until one can shoot again
    int _turnBeforeReset = 0;
};
