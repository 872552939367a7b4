#pragma once

#include "engine/base/list.h"
#include "kits/dials_stage.h"

class AudioClip;

namespace MG::Openingbrothersdoor {

class MmgOpeningbrothersdoorStage;

class MmgOpeningbrothersdoorObject final : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(MmgOpeningbrothersdoorObject, (Component), (), (), ())

public:
    void Init(int id, MmgOpeningbrothersdoorStage* stage);
    int Id() const { return _id; }
    void OnPointerClick(const PointerEvent&) override;

private:
    Ref<MmgOpeningbrothersdoorStage> _mgManager;
    int _id = 0;
};

struct RotatingObjectInfo {
    Ref<MmgOpeningbrothersdoorObject> RotatingObject;
    int StartAngle = 0, WinAngle = 0;
    List<Ref<MmgOpeningbrothersdoorObject>> ConnectedObjects;  // take a step along, but none of their own
};
BOOST_DESCRIBE_STRUCT(RotatingObjectInfo, (), (RotatingObject, StartAngle, WinAngle, ConnectedObjects))

struct State : IMgStageState {
    List<int> Angles;
};
BOOST_DESCRIBE_STRUCT(State, (), (Angles))

// Knobs are turned until all stand right; most of them turn others along.
class MmgOpeningbrothersdoorStage final : public DialsStage<State> {
    BOOST_DESCRIBE_CLASS(MmgOpeningbrothersdoorStage, (DialsStage<State>), (), (),
                         (_objectsInfo, _angleStep, _rotationSound))

public:
    static constexpr float TWEEN_TIME = 0.5f;

    void Init() override {}
    State GetDefaultState() override { return {{}, All(&RotatingObjectInfo::StartAngle)}; }
    void UpdateState(const State& state) override;
    void OnObjectClick(const MmgOpeningbrothersdoorObject& object);

protected:
    State GetSolvedState() const override { return {{}, Targets()}; }
    std::vector<int> Targets() const override { return All(&RotatingObjectInfo::WinAngle); }
    int Value(int knob) const override { return _state.Angles[knob]; }
    void SetValue(int knob, int angle) override { _state.Angles[knob] = angle; }
    int Count(int) const override { return 360; }
    int StepOver(int knob, int angle, int way) const override { return (angle + way) % Count(knob); }
    std::vector<int> Linked(int knob) const override;
    Routine ShowTurn(int knob, int way) override;
    std::optional<Routine> JourneyTo(const State& state) override { return TurnTo(state.Angles); }

private:
    std::vector<int> All(int RotatingObjectInfo::*angle) const;
    Tween TurnTo(int knob, int angle);
    Routine TurnTo(std::vector<int> angles);

    List<RotatingObjectInfo> _objectsInfo;
    int _angleStep = 90;
    Asset<AudioClip> _rotationSound;
};

}  // namespace MG::Openingbrothersdoor
