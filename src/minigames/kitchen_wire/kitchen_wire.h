#pragma once

#include "engine/base/list.h"
#include "kits/conductors.h"
#include "kits/lit_swap_stage.h"

class Image;

namespace MG::Distractingmachine {

// A lamp at an end of the wire.
class TargetController final : public ConductorBehaviour {
    BOOST_DESCRIBE_CLASS(TargetController, (ConductorBehaviour), (), (), (_conductorImage, _targetImage))

public:
    static constexpr float TWEEN_TIME = 0.5f;

    void ShowStatus(bool state, float seconds = TWEEN_TIME);  // if current has come here

private:
    Ref<Image> _conductorImage, _targetImage;
};

struct State : IMgStageState {
    List<int> MapState;  // the element in each slot
};
BOOST_DESCRIBE_STRUCT(State, (), (MapState))

// Elements trade places; a button sends current through them, and shows how far it gets. What is picked is the slot: it
// stays so while the button is tried, and after a reset.
class MgDistractingmachineController final : public LitSwapStage<State> {
    using Swapping = LitSwapStage<State>;
    BOOST_DESCRIBE_CLASS(MgDistractingmachineController, (Swapping), (OnButtonPressed), (),
                         (_startConductor, _otherConductors, _elements, _sparks, _selectSound, _swapSound, _testSound,
                          _failSound))

public:
    void OnButtonPressed();

    void Init() override;
    State GetDefaultState() override { return {.MapState = InOrder(_elements.size())}; }
    bool IsValid(const State& state) const override { return IsArrangement(state.MapState); }
    bool CheckWin() override;
    std::vector<SceneObject*> GetHintObject() override { return {}; }
    Routine Skip(bool isChained) override;

protected:
    const List<Ref<PointerEventsHandler>>& Pieces() const override { return _elements; }
    int PlaceIn(const State& state, int element) const override { return IndexOf(state.MapState, element); }
    void Put(int element, int slot) override { _state.MapState[slot] = element; }
    bool IsRight(int /*element*/) const override { return false; }  // only the whole wire is
    int Picked() const override { return _pickedSlot == -1 ? -1 : PieceOn(_pickedSlot); }
    void Pick(int element) override { _pickedSlot = element == -1 ? -1 : PlaceOf(element); }
    const Asset<AudioClip>& PickSound() const override { return _selectSound; }
    const Asset<AudioClip>& SwapSound() const override { return _swapSound; }
    float TravelTime() const override { return 0.3f; }
    float FadeTime() const override { return 0.3f; }
    std::optional<Routine> JourneyTo(const State&) override { return {}; }  // the board fades
    void ShowState(const State& state) override;
    Routine Exchange(int first, int second) override;

private:
    Routine Test();
    void Show(bool isOn, float seconds);
    void Darken(float seconds);

    Ref<TargetController> _startConductor;
    List<Ref<TargetController>> _otherConductors;
    List<Ref<PointerEventsHandler>> _elements;  // each an ElementData, too
    List<Ref<Image>> _sparks;                   // on each of them
    Asset<AudioClip> _selectSound, _swapSound, _testSound, _failSound;

    int _pickedSlot = -1;
};

}  // namespace MG::Distractingmachine
