#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/arrange_stage.h"

namespace MG::BookShelf {

// A book.
class SwapObject final : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(SwapObject, (Component), (), (), (_rightPosition, _currentPosition, _fade, _add))

public:
    Event<SwapObject&> OnClick;

    int RightPosition() const { return _rightPosition; }
    int CurrentPosition() const { return _currentPosition; }
    CanvasGroup& Looks() const { return _fade ? *_fade : CanvasGroup::Of(Object()); }
    const Ref<SceneObject>& Add() const { return _add; }

    void OnPointerClick(const PointerEvent&) override { OnClick(*this); }

private:
    int _rightPosition = 0;
    int _currentPosition = 0;  // where it stands in the scene
    Ref<CanvasGroup> _fade;
    Ref<SceneObject> _add;  // shown while it is picked
};

struct State : IMgStageState {
    List<int> Map;  // the right position of the book on each position
};
BOOST_DESCRIBE_STRUCT(State, (), (Map))

// Books of a shelf trade places until each stands where it belongs.
class BookShelfController final : public ArrangeStage<State, SwapObject> {
    using Arranging = ArrangeStage<State, SwapObject>;
    BOOST_DESCRIBE_CLASS(BookShelfController, (Arranging), (), (), (_objects, _startObjectsIndexes))

public:
    void Init() override;
    State GetDefaultState() override { return {.Map = _startObjectsIndexes}; }
    bool IsValid(const State& state) const override;
    Routine Skip(bool isChained) override;

protected:
    State GetSolvedState() const override { return {.Map = InOrder(_objects.size())}; }
    const List<Ref<SwapObject>>& Pieces() const override { return _objects; }
    Place Spot(int place, const SceneObject& book) const override { return Arranging::Spot(_firstOn[place], book); }
    int PlaceOf(int piece) const override;
    void Put(int piece, int place) override { _state.Map[place] = _objects[piece]->RightPosition(); }
    bool IsRight(int piece) const override { return PlaceOf(piece) == _objects[piece]->RightPosition(); }

    void ShowState(const State& state) override {
        for (const auto& book : _objects) book->Looks().Restore();  // it may have been faded
        Arranging::ShowState(state);
    }
    void Lay(int piece, int place) override;
    CanvasGroup& LooksOf(int piece) const override { return _objects[piece]->Looks(); }
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;
    Routine Travel(const std::vector<Move>& moves) override { return FadeOver(moves, TIME); }

private:
    static constexpr float TIME = 0.3f, PICKED_SCALE = 1.1f;

    void Select(SwapObject& book);
    void Sort();

    List<Ref<SwapObject>> _objects;
    List<int> _startObjectsIndexes;

    List<int> _firstOn;            // the book that stands on each position in the scene
    Ref<const SceneObject> _edge;  // of the shelf, or whatever else stands before all of them
};

}  // namespace MG::BookShelf
