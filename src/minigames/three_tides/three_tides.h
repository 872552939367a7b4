#pragma once

#include "engine/base/list.h"
#include "kits/lit_swap_stage.h"

class Tintable;

namespace MG::MgCollectphotos {

class SlotElement final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(SlotElement, (PointerEventsHandler), (), (), (_id, _add, _winAdd, _selectSound))

public:
    static constexpr float LightTime = 0.3f;

    int ID() const { return _id; }
    const Asset<AudioClip>& SelectSound() const { return _selectSound; }
    void Select(bool isSelected, float seconds) const;
    void SetWinStatus(bool isRight, float seconds) const;

private:
    int _id = -1;                 // unless it has one, its number in the list of all cells
    Ref<Tintable> _add, _winAdd;  // shown while it is picked, and while it is in its own cell
    Asset<AudioClip> _selectSound;
};

struct SlotInfo {
    Ref<SceneObject> Root;              // where one lies in it; may be missing
    Ref<SlotElement> ContainedElement;  // in the scene
    int StartID = -1;                   // who is here at first, if it is another one
    int ExpectedID = 0;                 // who belongs here
};
BOOST_DESCRIBE_STRUCT(SlotInfo, (), (Root, ContainedElement, StartID, ExpectedID))

// A photograph, cell by cell.
class SlotController final : public Component {
    BOOST_DESCRIBE_CLASS(SlotController, (Component), (), (), (_elements))

public:
    const List<SlotInfo>& Elements() const { return _elements; }

private:
    List<SlotInfo> _elements;
};

struct State : IMgStageState {
    List<List<int>> Slots;  // who is in each cell of each photograph
};
BOOST_DESCRIBE_STRUCT(State, (), (Slots))

// Fragments of several photographs trade places, also between them. What has come to its own cell stays there.
class MgCollectphotos final : public LitSwapStage<State, SlotElement> {
    using Swapping = LitSwapStage<State, SlotElement>;
    BOOST_DESCRIBE_CLASS(MgCollectphotos, (Swapping), (), (), (_alpha, _slots, _swapLayer, _swapSound))

public:
    void Init() override;
    State GetDefaultState() override { return Divided(_start); }
    bool IsValid(const State& state) const override;
    Routine Skip(bool isChained) override;  // cell after cell

protected:
    State GetSolvedState() const override { return Divided(_expected); }
    const List<Ref<SlotElement>>& Pieces() const override { return _elements; }
    int PlaceIn(const State& state, int piece) const override { return IndexOf(Joined(state), piece); }
    void Put(int piece, int place) override;
    bool IsRight(int piece) const override { return _expected[PlaceOf(piece)] == piece; }
    bool IsFixed(int piece) const override { return IsRight(piece); }
    void Click(int piece) override;
    bool LocksInput() const override { return false; }  // quick hands press on while two trade places
    Routine Run() override;
    Place Spot(int place, const SceneObject& piece) const override {
        return _roots[place] ? SpotOn(*_roots[place], piece) : Swapping::Spot(place, piece);
    }
    List<Ref<SceneObject>> SlotsWithSize() const override;
    SceneObject* TravelLayer() const override { return _swapLayer.Get(); }
    void Light(int piece, bool isOn, bool useAnim) override;
    void ShowRight(int piece, bool isRight) override { _elements[piece]->SetWinStatus(isRight, _lightTime); }
    float TravelTime() const override { return 0.4f; }
    Fading::Pieces FadingPieces() const override { return _alpha ? Fading::Pieces{_alpha} : Fading::Pieces(); }
    float FadeTime() const override { return 0.3f; }
    std::optional<Routine> JourneyTo(const State&) override { return {}; }  // the board fades
    void ShowState(const State& state) override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;
    const Asset<AudioClip>& SwapSound() const override { return _swapSound; }

private:
    State Divided(const List<int>& all) const;  // among the photographs
    static std::vector<int> Joined(const State& state);
    int NumberOf(int id) const;
    Routine Fly(int first, int second) { return SwapStage::Exchange(first, second); }  // each to the other's cell

    Ref<SceneObject> _alpha;  // what fades on a reset and on a skip; else the whole board
    List<Ref<SlotController>> _slots;
    Ref<SceneObject> _swapLayer;  // holds those that fly; none: they stay where they are
    Asset<AudioClip> _swapSound;

    List<Ref<SlotElement>> _elements;
    List<int> _start, _expected;  // who is in each cell, and should be
    List<Ref<SceneObject>> _roots;
    float _lightTime = SlotElement::LightTime;
    std::deque<int> _pressed;  // during a move; they count after it
};

}  // namespace MG::MgCollectphotos
