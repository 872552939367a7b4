#pragma once

#include "kits/stages/stage_shell.h"
#include "minigames/lantern/circles.h"
#include "scenes/actions/action_step.h"

class Fillable;

struct MgHostageReleaseState : IMgStageState {
    int TotalPassed = 0;
};
BOOST_DESCRIBE_STRUCT(MgHostageReleaseState, (), (TotalPassed))

// Good ones are to reach the middle, bad ones not. Five more good than bad ones win.
class MgHostageReleaseManager final : public StageShell<MgHostageReleaseState> {
    BOOST_DESCRIBE_CLASS(MgHostageReleaseManager, (StageShell<MgHostageReleaseState>), (), (),
                         (_passIndicator, _settled, _goodSound, _badSound, _onLoss))

public:
    using State = MgHostageReleaseState;

    Event<> OnBegan;  // also after a reset, and each time the close-up is opened again

    void PiecePassed(bool correct);

    void Init() override {}
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override { return state.TotalPassed >= 0; }
    void UpdateState(const State& state) override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    bool CheckWin() override { return _state.TotalPassed >= Needed; }
    Routine Skip(bool isChained) override;

protected:
    Routine Run() override;

private:
    static constexpr int Needed = 5;

    Tween Fill(float seconds);
    void ShowSettled();

    Ref<Fillable> _passIndicator;
    List<Ref<SceneObject>> _settled;  // one is seen for each that counts
    Asset<AudioClip> _goodSound, _badSound;
    StepList _onLoss;  // a bad one has driven out a good one
};

class HostageCircle final : public FlyingCircle {
    BOOST_DESCRIBE_CLASS(HostageCircle, (FlyingCircle), (), (), ())
};

// Sends one every few seconds, until the game is won.
class HostageCircleManager final : public CircleSpawner {
    BOOST_DESCRIBE_CLASS(HostageCircleManager, (CircleSpawner), (), (), (_hostageReleaseManager, _flightTime))

protected:
    void OnCreated() override;
    void CirclePassed(bool isGood) override { _hostageReleaseManager->PiecePassed(isGood); }

private:
    void Begin();
    Routine SendCircles();

    Ref<MgHostageReleaseManager> _hostageReleaseManager;
    float _flightTime = 2.5f;
    RoutineHandle _sending;
};
