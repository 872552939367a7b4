#pragma once

#include "engine/base/list.h"
#include "kits/ordered_stage.h"
#include "kits/sounds.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>

struct MgPotionState : IMgStageState {
    List<bool> Events;  // which remedies have been taken, in their right order
};
BOOST_DESCRIBE_STRUCT(MgPotionState, (), (Events))

// A patient takes one remedy after another. Each cures what can be seen of him and brings the next; with a wrong one
// all begins anew.
class MgAntidotepreparationPotionStage final : public OrderedStage<MgPotionState> {
    using Base = OrderedStage<MgPotionState>;
    BOOST_DESCRIBE_CLASS(MgAntidotepreparationPotionStage, (Base), (), (),
                         (_rightOrder, _others, _looks, _patient, _takeSound, _cureSound, _loseSound))

public:
    using State = MgPotionState;

    void Init() override;
    State GetDefaultState() override { return {{}, std::vector<bool>(_rightOrder.size())}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return Done() == static_cast<int>(_rightOrder.size()); }

protected:
    State GetSolvedState() const override { return {{}, std::vector<bool>(_rightOrder.size(), true)}; }

    bool IsNext(const Component& remedy) const override { return &remedy == _rightOrder[Done()].Get(); }
    Routine DoNext(const Component& remedy) override;
    Routine Miss(const Component& remedy) override;

private:
    int Done() const { return static_cast<int>(std::ranges::count(_state.Events, true)); }
    void OnRemedyClick(PointerEventsHandler& remedy) { Press(remedy); }
    void ShowLook(int look) const;
    Routine GiveTo(SceneObject& remedy);  // it flies to the patient and is gone

    List<Ref<PointerEventsHandler>> _rightOrder, _others;  // which help, and which don't
    List<Ref<SceneObject>> _looks;                         // before the first, and after each
    Ref<SceneObject> _patient;
    Asset<AudioClip> _takeSound, _cureSound, _loseSound;

    List<Vec3> _places;  // of the remedies, in both lists
};
