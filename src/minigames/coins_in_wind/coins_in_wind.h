#pragma once

#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

#include <array>

class Fillable;
class Slider;

namespace MiniGames::mg_coindistribution::Scripts {

class MgCoinDistributionAim final : public Component {
    BOOST_DESCRIBE_CLASS(MgCoinDistributionAim, (Component), (), (), (_image))

public:
    float GetSize() const;  // of its sides
    void Show();            // with its picture

private:
    Ref<SceneObject> _image;
};

// Who gets a coin, one after another.
struct TargetGroup {
    StepList EndSteps;
    Ref<SceneObject> Target;
    bool _isBeginClick = false;  // any click will do, and nothing is thrown
    int _windDirection = 0;      // -1: to the left, 1: to the right, 0: the other way than before
};
BOOST_DESCRIBE_STRUCT(TargetGroup, (), (EndSteps, Target, _isBeginClick, _windDirection))

struct WindAnimations {
    StepList RightWindAnimations, LeftWindAnimations;
};
BOOST_DESCRIBE_STRUCT(WindAnimations, (), (RightWindAnimations, LeftWindAnimations))

struct AimPosition {  // in the world
    float XPos = 0, YPos = 0;
};
BOOST_DESCRIBE_STRUCT(AimPosition, (), (XPos, YPos))

struct State : IMgStageState {
    List<float> SlidersValue = {0, 0, 0};
    Scripts::AimPosition AimPosition;
    int CurrentTarget = 0;  // their number: all have one
};
BOOST_DESCRIBE_STRUCT(State, (), (SlidersValue, AimPosition, CurrentTarget))

// Coins are thrown over a field, and the wind carries them aside.
class MgCoinDistributionStage final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MgCoinDistributionStage, (StageShell<State>), (), (),
                         (_stageGroup, _sliders, _aim, _targetGroups, _backInput, _windBarFill, _minWindValue,
                          _maxWindValue, _maxTargetOffset, _windAnimations, _coin, _nextMark, _throwSound, _missSound))

public:
    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return _state.CurrentTarget == TargetCount(); }
    Routine Skip(bool isChained) override;

protected:
    Fading::Pieces FadingPieces() const override {
        return _stageGroup ? Fading::Pieces{_stageGroup} : Fading::Pieces();
    }

private:
    enum { Height, Side, Both };  // what a slider moves

    int TargetCount() const { return static_cast<int>(_targetGroups.size()); }
    Vec2 Reach() const;  // of the aim, from the middle of the field
    void OnSliderValueChanged(int slider);

    void UpdateWindValue();
    void SetWindAnimation(bool isToTheRight);
    void MarkNext();
    void ShowNext();

    void CheckClick(PointerEventsHandler&);
    Routine Throw();
    Routine Fly(Vec2 landing, bool isHit);
    Routine EndTarget();

    Ref<SceneObject> _stageGroup;  // what fades on a reset and on a skip; else the whole board
    List<Ref<Slider>> _sliders;
    Ref<MgCoinDistributionAim> _aim;
    List<TargetGroup> _targetGroups;
    Ref<PointerEventsHandler> _backInput;  // the field
    Ref<Fillable> _windBarFill;            // points to the right; its parent is turned
    float _minWindValue = 0, _maxWindValue = 1, _maxTargetOffset = 0;
    List<WindAnimations> _windAnimations;  // from the weakest to the strongest
    Ref<SceneObject> _coin, _nextMark;     // these and their sounds may be left out
    Asset<AudioClip> _throwSound, _missSound;

    float _windValue = 0;
    float _currentWindCoef = 0;  // how far beside the target to aim
    Vec3 _coinPlace;             // from where it is thrown
    List<Subscription> _hears;
};

}  // namespace MiniGames::mg_coindistribution::Scripts
