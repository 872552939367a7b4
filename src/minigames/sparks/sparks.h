#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/stages/stage_shell.h"
#include "minigames/lantern/circles.h"
#include "scenes/actions/action_step.h"

class MgArdentfightCircle final : public FlyingCircle {
    BOOST_DESCRIBE_CLASS(MgArdentfightCircle, (FlyingCircle), (), (), ())
};

// Good ones light its marks one after another.
class MgArdentfightCircleStage final : public CircleSpawner {
    BOOST_DESCRIBE_CLASS(MgArdentfightCircleStage, (CircleSpawner), (), (),
                         (_scales, _goodCirclesPercent, _goodCirclesCount, _flightTime))

public:
    Event<bool> OnCirclePassed;  // whether it is a good one

    void SetState(int state, float duration);
    int MarksCount() const { return static_cast<int>(_scales.size()); }

    Routine SendCircles();  // until all marks are lit or a bad one has come through
    bool IsCompleted() const { return _currentState >= MarksCount(); }
    void StopCircles() { _currentCircles.Clear(); }

protected:
    void CirclePassed(bool isGood) override;

private:
    int CustomRandom() const;

    List<Ref<Tintable>> _scales;
    int _goodCirclesPercent = 50, _goodCirclesCount = 1;  // the good ones come first in the list
    float _flightTime = 2.4f;

    int _currentState = 0;
    bool _hasBadOnePassed = false;
};

struct BattleEvent {
    StepList actionSteps;
};
BOOST_DESCRIBE_STRUCT(BattleEvent, (), (actionSteps))

struct MgArdentfightState : IMgStageState {
    float OurHP = 0;
    int CurrentCircleStage = 0;  // behind the last one when it is won
    int CurrentStageState = 0;   // marks that are lit there
};
BOOST_DESCRIBE_STRUCT(MgArdentfightState, (), (OurHP, CurrentCircleStage, CurrentStageState))

// One circle stage after another; whatever bad comes through costs health. Who has none left begins the present one
// anew.
class MgArdentfightStage final : public StageShell<MgArdentfightState> {
    BOOST_DESCRIBE_CLASS(MgArdentfightStage, (StageShell<MgArdentfightState>), (), (),
                         (_ourMaxHp, _ourScale, _enemyScale, _circleStages, _onCircleStageWin, _onBadCircleClick,
                          _fadeTime))

public:
    using State = MgArdentfightState;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool IsLost() override { return _state.OurHP <= 0; }
    void UpdateState(const State& state) override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    void OnStartAgain() override { Board().Restore(); }  // a skip has faded it
    bool CheckWin() override { return _state.CurrentCircleStage >= Count(); }
    Routine Skip(bool isChained) override;

protected:
    Routine Run() override;

private:
    int Count() const { return static_cast<int>(_circleStages.size()); }
    int Shown() const { return std::min(_state.CurrentCircleStage, Count() - 1); }  // the last one stays when it is won

    void OnCircleStageCirclePassed(bool isGood);
    Routine EnemyHitsUs();
    Routine GoToNextCircleStage();
    void ShowWins(int stagesWon);  // what they have changed, at once
    Tween ShowEnemy(int stagesWon, float seconds);

    float _ourMaxHp = 3;
    Ref<Fillable> _ourScale, _enemyScale;
    List<Ref<MgArdentfightCircleStage>> _circleStages;
    List<BattleEvent> _onCircleStageWin;  // for each of them
    List<BattleEvent> _onBadCircleClick;  // any of them, when a bad one has come through
    float _fadeTime = 0.4f;
};
