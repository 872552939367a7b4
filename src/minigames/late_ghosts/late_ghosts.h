#pragma once

#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "minigames/late_ghosts/ball_chain.h"
#include "scenes/actions/action_step.h"

class SkeletonAnimator;

// What the animations of a skeleton are called.
struct GhostAnimations {
    Ref<SkeletonAnimator> Skeleton;
    std::string Static, Attack, EndAnimation;
};
BOOST_DESCRIBE_STRUCT(GhostAnimations, (), (Skeleton, Static, Attack, EndAnimation))

struct SkeletonAnimations {
    Ref<SkeletonAnimator> Skeleton;
    bool IsActiveAfterEnd = false;
};
BOOST_DESCRIBE_STRUCT(SkeletonAnimations, (), (Skeleton, IsActiveAfterEnd))

struct Turn {
    Ref<::CanvasGroup> CanvasGroup;  // seen while it is its turn
    int HealthPoints = 1;
    List<::SkeletonAnimations> SkeletonAnimations;  // the first one is defeated
    List<Ref<SceneObject>> Flames;                  // one for each point of its health
};
BOOST_DESCRIBE_STRUCT(Turn, (), (CanvasGroup, HealthPoints, SkeletonAnimations, Flames))

struct MgFightWithGhostsState : IMgStageState {
    int CurrentTurn = 0;  // those before it are won
};
BOOST_DESCRIBE_STRUCT(MgFightWithGhostsState, (), (CurrentTurn))

// Turn after turn a chain of marbles rolls along its path. Each right hit takes some health from a ghost. The turn
// begins anew when the chain is at its end, or when too many marbles have hit.
class MgFightWithGhostsStage final : public StageShell<MgFightWithGhostsState> {
    BOOST_DESCRIBE_CLASS(MgFightWithGhostsStage, (StageShell<MgFightWithGhostsState>), (), (),
                         (_turns, _maxPlayerShotCount, _gameController, _shootingController, _balls,
                          _progressBarHpFills, _progressBarTotalHps, _greenBall, _dangerScreen, _animations,
                          _clickSound, _ghostDissapearSound, _hitSound, _attackSounds, _shotMarks, _onPathEnd,
                          _onShotsSpent))

public:
    using State = MgFightWithGhostsState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    bool CheckWin() override { return _state.CurrentTurn >= static_cast<int>(_turns.size()); }
    Routine Skip(bool isChained) override;

protected:
    State GetSolvedState() const override { return {.CurrentTurn = static_cast<int>(_turns.size())}; }
    Fading::Pieces FadingPieces() const override;
    Routine Run() override;

private:
    Turn& Now() { return _turns[_state.CurrentTurn]; }
    void Refill();
    void ReadyGun();
    void UpdateProgressBar();
    void Play(const SkeletonAnimations& ghost, std::string GhostAnimations::*what);
    float LengthOf(std::string GhostAnimations::*what) const;

    Routine PlayTurn();
    Routine ResetTurn();
    Routine DefeatGhost();
    Routine FadeOut(const Turn& turn);
    void CheckBallHit(bool isCorrectHit);
    void HitCurrentEnemy();
    void PlayAttackAnimation();
    void OnPathEnd() { _isPathEnded = true; }

    List<Turn> _turns;
    int _maxPlayerShotCount = 8;  // that hit, in one turn
    Ref<MgFightWithGhostsGameController> _gameController;
    Ref<MgFightWithGhostsBallShootingController> _shootingController;
    Ref<CanvasGroup> _balls;
    List<Ref<SceneObject>> _progressBarHpFills;  // of the present ghost
    List<Ref<Pictured>> _progressBarTotalHps;    // one for each turn
    Asset<Sprite> _greenBall;                    // which it becomes when that is won
    Ref<SceneObject> _dangerScreen;
    List<GhostAnimations> _animations;  // the first ones tell how long an attack and an end take
    Asset<AudioClip> _clickSound, _ghostDissapearSound, _hitSound;
    List<Asset<AudioClip>> _attackSounds;
    List<Ref<SceneObject>> _shotMarks;   // how many may still hit
    StepList _onPathEnd, _onShotsSpent;  // say why the turn begins anew; none are needed

    std::vector<Asset<Sprite>> _ownBalls;
    int _currentPlayerShoutCount = 0, _currentEnemyHealthPointsCount = 0;
    bool _isPathEnded = false;
    float _fright = 0;  // seconds until one can shoot again
    int _turnBeforeReset = 0;
};
