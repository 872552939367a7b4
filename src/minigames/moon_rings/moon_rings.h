#pragma once

#include "engine/base/list.h"
#include "kits/hold_stage.h"

class MgShrewstoryStage;

// Part of a picture that can be turned. Some others turn with it, or the opposite way.
class MgShrewstoryCircle final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgShrewstoryCircle, (Component), (), (),
                         (_connectedCircles, _correctZ, _epsilonDifference, _isInverted))

public:
    void SetStage(MgShrewstoryStage& stage) { _stage = stage; }
    void OnPointerDown(const PointerEvent&) override;

    void InitializeRotation();  // from here on it is turned
    void RotateObject(float degrees);
    float Lean() const;  // in degrees, from how it should lie
    bool IsCorrect(float lean = 0) const;
    float CorrectZ() const { return _correctZ; }

private:
    void RotateFromStart(float degrees) { Object().SetAngle(_originalRotation + degrees); }

    List<Ref<MgShrewstoryCircle>> _connectedCircles;  // but not those that they turn themselves
    float _correctZ = 0, _epsilonDifference = 0;
    bool _isInverted = false;

    Ref<MgShrewstoryStage> _stage;
    float _originalRotation = 0;
};

struct EulerAngles {
    float X = 0, Y = 0, Z = 0;
};
BOOST_DESCRIBE_STRUCT(EulerAngles, (), (X, Y, Z))

struct MgShrewstoryState : IMgStageState {
    List<EulerAngles> circleRotations;
};
BOOST_DESCRIBE_STRUCT(MgShrewstoryState, (), (circleRotations))

// A picture in rings is turned until it is whole again.
class MgShrewstoryStage final : public HoldStage<MgShrewstoryState> {
    BOOST_DESCRIBE_CLASS(MgShrewstoryStage, (HoldStage<MgShrewstoryState>), (), (),
                         (_setCircles, _isLastStage, _turnSound, _largestLean))

public:
    using State = MgShrewstoryState;

    void Init() override;
    State GetDefaultState() override { return _start; }
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    Routine Skip(bool /*isChained*/) override { return ShowSolved(true, PauseTime); }
    void Hold(const MgShrewstoryCircle& circle);
    void SkipFarewell() override {
        if (!_isLastStage) Object().SetActive(false);
    }

protected:
    void Follow(int circle, Vec2 pointer) override;
    bool GoesBack() const override { return true; }
    Routine LetGo(int circle) override;
    void Judge() override;
    State GetSolvedState() const override;
    std::optional<Routine> JourneyTo(const State& state) override { return TurnTo(state); }
    Routine Farewell() override;

private:
    static constexpr float PauseTime = 1;  // to look at the picture

    State Rotations() const;
    Routine TurnTo(State state);
    Routine WinRoutine();

    List<Ref<MgShrewstoryCircle>> _setCircles;
    bool _isLastStage = false;
    Asset<AudioClip> _turnSound;
    float _largestLean = 0;  // so far the whole picture may lean before it is put upright

    State _start;  // as the scene has them
    float _startAngle = 0;
};
