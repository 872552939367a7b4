#pragma once

#include "engine/base/list.h"
#include "engine/reflection/bound_event.h"
#include "kits/dials_stage.h"

class AudioClip;
class Button;

// Tells of the pointer coming and going.
class MmgSecretsignsPointerEnterExit final : public Component, public IPointerEnter, public IPointerExit {
    BOOST_DESCRIBE_CLASS(MmgSecretsignsPointerEnterExit, (Component), (onPointerEnter, onPointerExit), (), ())

public:
    BoundEvent<> onPointerEnter, onPointerExit;

    void OnPointerEnter(const PointerEvent&) override { onPointerEnter(); }
    void OnPointerExit(const PointerEvent&) override { onPointerExit(); }
};

namespace MG::Secretsigns {

struct Cell {
    Ref<::Button> Button;
    Ref<SceneObject> ActiveObject, InactiveObject;  // all pictures on them are the lit and the dark look
    Ref<SceneObject> Light;                         // shows what a press would change
    List<int> relationIDs;                          // the cells that it takes along
};
BOOST_DESCRIBE_STRUCT(Cell, (), (Button, ActiveObject, InactiveObject, Light, relationIDs))

struct State : IMgStageState {
    List<bool> SecretsignsState;
};
BOOST_DESCRIBE_STRUCT(State, (), (SecretsignsState))

// Signs are lit and put out, each together with those that belong to it.
class MmgSecretsignsStage final : public DialsStage<State> {
    BOOST_DESCRIBE_CLASS(MmgSecretsignsStage, (DialsStage<State>), (), (),
                         (Cells, _changeTime, ClickSounds, startState, winState, isSavedStage))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, startState}; }
    bool IsValid(const State& state) const override { return state.SecretsignsState.size() == Cells.size(); }
    void UpdateState(const State& state) override { ShowAll(state, 0); }

protected:
    State GetSolvedState() const override { return {{}, winState}; }
    std::vector<int> Targets() const override { return {winState.begin(), winState.end()}; }
    int Value(int cell) const override { return _state.SecretsignsState[cell]; }
    void SetValue(int cell, int isLit) override { _state.SecretsignsState[cell] = isLit != 0; }
    int Count(int) const override { return 2; }
    std::vector<int> Linked(int cell) const override { return Cells[cell].relationIDs; }
    Routine ShowTurn(int cell, int steps) override;
    void Report() override;
    std::optional<Routine> JourneyTo(const State& state) override { return FadeTo(state); }

private:
    void ClickCell(int cell);
    void ShowLights(int cell, bool isShown);
    void UpdateCell(int cell, bool isLit, float seconds);
    void ShowAll(const State& state, float seconds);
    Routine FadeTo(State state);

    List<Cell> Cells;
    float _changeTime = 0.2f;
    List<Asset<AudioClip>> ClickSounds;
    List<bool> startState = std::vector<bool>(9), winState = std::vector<bool>(9, true);
    bool isSavedStage = true;  // after every move, not only at the end

    List<Subscription> _subscriptions;
};

}  // namespace MG::Secretsigns
