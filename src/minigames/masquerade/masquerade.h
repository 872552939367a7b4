#pragma once

#include "engine/base/list.h"
#include "kits/around.h"
#include "kits/cycle_stage.h"
#include "kits/pictures.h"

class AudioClip;

namespace MG::Finalriddle {

class MgFinalriddleItem final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgFinalriddleItem, (PointerEventsHandler), (), (), (_winGroup))

public:
    const Ref<CanvasGroup>& WinGroup() const { return _winGroup; }

private:
    Ref<CanvasGroup> _winGroup;  // seen while it is at home
};

struct State : IMgStageState {
    List<int> Position;  // the item on each place
};
BOOST_DESCRIBE_STRUCT(State, (), (Position))

// A ring of items. The pressed one goes past the next two, and they step back.
class MgFinalriddleStage final : public CycleStage<State, MgFinalriddleItem> {
    using Cycling = CycleStage<State, MgFinalriddleItem>;
    BOOST_DESCRIBE_CLASS(MgFinalriddleStage, (Cycling), (), (),
                         (_items, _longWays, _circleWays, _defaultState, _clickSfx))

public:
    void Init() override;
    State GetDefaultState() override { return {.Position = _defaultState}; }
    bool IsValid(const State& state) const override { return IsArrangement(state.Position); }
    Routine Skip(bool isChained) override { return ShowSolved(!isChained, 0.5f); }

protected:
    State GetSolvedState() const override { return {.Position = InOrder(_items.size())}; }
    const List<Ref<MgFinalriddleItem>>& Pieces() const override { return _items; }
    int PlaceOf(int item) const override { return IndexOf(_state.Position, item); }
    void Put(int item, int place) override { PutPiece(_state.Position, item, place); }
    void Light(int item, bool isRight, float seconds) override {
        FadeLight(_items[item]->WinGroup(), isRight, seconds);
    }
    Routine Travel(const std::vector<Move>& moves) override;

private:
    void OnItemClick(int item);
    int GetNextState(int place) const { return Around(_items, place + 1); }

    List<Ref<MgFinalriddleItem>> _items;            // each at home
    List<Ref<SceneObject>> _longWays, _circleWays;  // where one passes who leaves a place: two on, or one back
    List<int> _defaultState;
    Asset<AudioClip> _clickSfx;

    int _from = 0;  // the place of the one that was pressed
};

}  // namespace MG::Finalriddle
