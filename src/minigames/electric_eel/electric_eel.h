#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "kits/conductors.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

class Tintable;

namespace MG::Wires {

using MG::Distractingmachine::ConductorBehaviour;
using MG::Distractingmachine::ElementData;

// Turns what it holds, which shines with current.
class SlotController final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(SlotController, (PointerEventsHandler), (), (),
                         (_currentElement, _add, _contactLights, _angle, _winPosition, _rotateSound))

public:
    static constexpr float TurnTime = 0.3f;

    void Init(const Component& circuit) { _currentElement->Init(circuit); }
    ElementData& CurrentElement() const { return *_currentElement; }
    float WinPosition() const;  // as all angles here: 0 or more, and less than 360
    float NextAngle() const;
    Tween TurnTo(float angle);
    void PlayTurn() const;
    void ShowCurrent(float seconds);

private:
    Ref<ElementData> _currentElement;
    Ref<Tintable> _add;
    List<Ref<Tintable>> _contactLights;  // instead, for a piece that holds two wires: of each contact
    float _angle = 90, _winPosition = 0;
    Asset<AudioClip> _rotateSound;
};

struct State : IMgStageState {
    List<float> SlotAngles;
};
BOOST_DESCRIBE_STRUCT(State, (), (SlotAngles))

// Wires are turned until current comes to all targets at once.
class MgWiresController final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MgWiresController, (StageShell<State>), (), (),
                         (_startConductor, _targetConductors, _targetLights, _slots, _reachedSound))

public:
    void Init() override;
    State GetDefaultState() override { return {.SlotAngles = std::vector<float>(_slots.size())}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return CountReached() == static_cast<long>(_targetConductors.size()); }

protected:
    State GetSolvedState() const override;
    std::optional<Routine> JourneyTo(const State& state) override { return TurnAll(state); }

private:
    Routine ShowOnceLaidOut();
    Routine Turn(int slot);
    Routine TurnAll(State state);
    void UpdateConnections(float seconds);
    long CountReached() const;

    Ref<ConductorBehaviour> _startConductor;
    List<Ref<ConductorBehaviour>> _targetConductors;
    List<Ref<Tintable>> _targetLights;
    List<Ref<SlotController>> _slots;
    Asset<AudioClip> _reachedSound;  // one target more than before

    List<Subscription> _presses;
};

}  // namespace MG::Wires
