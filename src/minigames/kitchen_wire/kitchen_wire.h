#pragma once

#include "engine/base/list.h"
#include "kits/conductors.h"
#include "kits/objects_of.h"
#include "kits/sounds.h"
#include "kits/swap_stage.h"

class Tintable;

namespace MG::Distractingmachine {

// A lamp at an end of the wire.
class TargetController final : public ConductorBehaviour {
    BOOST_DESCRIBE_CLASS(TargetController, (ConductorBehaviour), (), (), (_conductorImage, _targetImage))

public:
    static constexpr float TWEEN_TIME = 0.5f;

    void ShowStatus(bool state, float seconds = TWEEN_TIME);  // if current has come here

private:
    Ref<Tintable> _conductorImage, _targetImage;
};

// Holds an element. Two of them, pressed one after the other, exchange theirs.
class SlotController final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(SlotController, (PointerEventsHandler), (), (), (_currentElement, _add, _selectSound))

public:
    static constexpr float LightTime = 0.3f;

    ElementData& CurrentElement() const { return *_currentElement; }  // in the scene
    void SetAdd(bool isOn, float seconds = LightTime) const;

    void OnPointerClick(const PointerEvent& event) override;
    void OnBeginDrag(const PointerEvent& event) override;

private:
    Ref<ElementData> _currentElement;
    Ref<Tintable> _add;  // shines while the slot is selected
    Asset<AudioClip> _selectSound;
};

struct State : IMgStageState {
    List<int> MapState;  // the element in each slot
};
BOOST_DESCRIBE_STRUCT(State, (), (MapState))

// Elements trade places; a button sends current through them, and shows how far it gets. What is picked is the slot: it
// stays so while the button is tried, and after a reset.
class MgDistractingmachineController final : public SwapStage<State, ElementData> {
    using Swapping = SwapStage<State, ElementData>;
    BOOST_DESCRIBE_CLASS(MgDistractingmachineController, (Swapping), (OnButtonPressed), (),
                         (_startConductor, _otherConductors, _slots, _swapLayer, _sparks, _swapSound, _testSound,
                          _failSound))

public:
    void OnButtonPressed();

    void Init() override;
    State GetDefaultState() override { return {.MapState = InOrder(_slots.size())}; }
    bool IsValid(const State& state) const override { return IsArrangement(state.MapState); }
    bool CheckWin() override;
    std::vector<SceneObject*> GetHintObject() override { return {}; }
    Routine Skip(bool isChained) override;

protected:
    const List<Ref<ElementData>>& Pieces() const override { return _elements; }
    List<Ref<PointerEventsHandler>> Handlers() const override { return {_slots.begin(), _slots.end()}; }
    int PieceOf(int slot) const override { return PieceOn(slot); }
    List<Ref<SceneObject>> SlotsWithSize() const override { return ObjectsOf(_slots); }
    SceneObject* TravelLayer() const override {
        return _swapLayer ? _swapLayer.Get() : _slots.front()->Object().Parent();
    }
    int PlaceIn(const State& state, int element) const override { return IndexOf(state.MapState, element); }
    void Put(int element, int slot) override { _state.MapState[slot] = element; }
    bool IsRight(int /*element*/) const override { return false; }  // only the whole wire is
    int Picked() const override { return _pickedSlot == -1 ? -1 : PieceOn(_pickedSlot); }
    void Pick(int element) override { _pickedSlot = element == -1 ? -1 : PlaceOf(element); }
    float TravelTime() const override { return 0.3f; }
    float FadeTime() const override { return 0.3f; }
    std::optional<Routine> JourneyTo(const State&) override { return {}; }  // the board fades
    void ShowState(const State& state) override;
    Routine ShowPicked(int element, bool isPicked) override;
    Routine Exchange(int first, int second) override;

private:
    Routine Test();
    void PutDown();  // what is chosen, at the end
    void Show(bool isOn, float seconds);
    void LightLamps(float seconds);
    void Darken(float seconds);

    Ref<TargetController> _startConductor;
    List<Ref<TargetController>> _otherConductors;
    List<Ref<SlotController>> _slots;
    Ref<SceneObject> _swapLayer;  // on which elements travel; none: above all slots
    List<Ref<Tintable>> _sparks;  // on the elements, slot by slot, which show how far the current came
    Asset<AudioClip> _swapSound, _testSound, _failSound;

    List<Ref<ElementData>> _elements;  // by the slots where they are in the scene
    int _pickedSlot = -1;
};

}  // namespace MG::Distractingmachine
