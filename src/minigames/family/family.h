#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/arrange_stage.h"
#include "kits/objects_of.h"

class Image;

namespace MG::Thegrayfamily {

// Where a portrait hangs, and how crooked.
class MgThegrayfamilySlot final : public Component {
    BOOST_DESCRIBE_CLASS(MgThegrayfamilySlot, (Component), (), (), ())
};

// A link between two slots, in both directions.
struct Edge {
    Ref<MgThegrayfamilySlot> Slot1, Slot2;
    Ref<Tintable> SelectLight;  // may be empty
};
BOOST_DESCRIBE_STRUCT(Edge, (), (Slot1, Slot2, SelectLight))

class MgThegrayfamilyItem final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgThegrayfamilyItem, (Component), (), (),
                         (_selectLights, _availableForSwapLights, _correctLights))

public:
    static constexpr float MOVE_ANIMATION_TIME = 0.5f, LIGHTS_ANIMATION_TIME = 0.1f;

    Event<MgThegrayfamilyItem&> OnPressed;

    void SetInput(bool isActive);
    void UpdateSelectLights(bool isVisible) { Light(_selectLights, isVisible); }
    void UpdateAvailableForSwapLights(bool isVisible) { Light(_availableForSwapLights, isVisible); }
    void UpdateCorrectLights(bool isVisible) { Light(_correctLights, isVisible); }

    void OnPointerDown(const PointerEvent&) override { OnPressed(*this); }

private:
    static void Light(const std::vector<Ref<Tintable>>& lights, bool isVisible);

    List<Ref<Tintable>> _selectLights, _availableForSwapLights, _correctLights;
};

struct State : IMgStageState {
    List<int> ThegrayfamilyState;  // the slot of each portrait
};
BOOST_DESCRIBE_STRUCT(State, (), (ThegrayfamilyState))

// Portraits trade places along the links between their frames, until each hangs in its own.
class MgThegrayfamilyStage final : public ArrangeStage<State, MgThegrayfamilyItem> {
    using Arranging = ArrangeStage<State, MgThegrayfamilyItem>;
    BOOST_DESCRIBE_CLASS(MgThegrayfamilyStage, (Arranging), (), (), (_items, _slots, _edges, _startState, _winState))

public:
    void Init() override;
    State GetDefaultState() override { return {.ThegrayfamilyState = _startState}; }
    bool IsValid(const State& state) const override;

protected:
    State GetSolvedState() const override { return {.ThegrayfamilyState = _winState}; }
    const List<Ref<MgThegrayfamilyItem>>& Pieces() const override { return _items; }
    Place Spot(int place, const SceneObject& piece) const override { return PlaceOn(_slots[place]->Object(), piece); }
    List<Ref<SceneObject>> SlotsWithSize() const override { return ObjectsOf(_slots); }
    int PlaceOf(int piece) const override { return _state.ThegrayfamilyState[piece]; }
    void Put(int piece, int place) override { _state.ThegrayfamilyState[piece] = place; }
    bool IsRight(int piece) const override { return PlaceOf(piece) == _winState[piece]; }
    void ShowRight(int piece, bool isRight) override { _items[piece]->UpdateCorrectLights(isRight); }
    float TravelTime() const override { return MgThegrayfamilyItem::MOVE_ANIMATION_TIME; }

    void ShowState(const State& state) override;
    bool MayExchange(int first, int second) const override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;

private:
    void OnItemClick(MgThegrayfamilyItem& item) { BeginPress(IndexOf(_items, &item)); }
    void ShowWays();

    List<Ref<MgThegrayfamilyItem>> _items;
    List<Ref<MgThegrayfamilySlot>> _slots;
    List<Edge> _edges;
    List<int> _startState{1, 0, 2, 3}, _winState{0, 1, 2, 3};  // the slot of each portrait
};

}  // namespace MG::Thegrayfamily
