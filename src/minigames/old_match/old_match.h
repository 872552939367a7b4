#pragma once

#include "kits/chess_stage.h"

namespace MG::MgGameofgreats {

struct State : IMgStageState {
    int Count = 0;  // moves made
};
BOOST_DESCRIBE_STRUCT(State, (), (Count))

class Cell final : public ChessCell {
    BOOST_DESCRIBE_CLASS(Cell, (ChessCell), (), (), (_arrow))

private:
    SceneObject* Mark() const override { return _arrow.Get(); }

    Ref<SceneObject> _arrow;
};

class Figurine final : public ChessFigure {
    BOOST_DESCRIBE_CLASS(Figurine, (ChessFigure), (), (), ())
};

// A famous match is played once more, move by move. Unless their order is told, the figures stand in the list as they
// move. Some never do.
class MgGameofgreatsController final : public ChessStage<State> {
    BOOST_DESCRIBE_CLASS(MgGameofgreatsController, (ChessStage<State>), (), (), (_rightMoves))

public:
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override { return state.Count >= 0 && state.Count <= Moves(); }
    bool CheckWin() override { return _state.Count == Moves(); }
    Routine Skip(bool isChained) override;

protected:
    bool HasMoved(int figurine) const override { return TurnOf(figurine) < _state.Count; }
    bool IsItsTurn(int figurine) const override { return TurnOf(figurine) == _state.Count; }
    void SetMoved(int) override { ++_state.Count; }
    void ShowMoved(int figurine, bool hasMoved, float seconds) override;
    Routine Travel(int figurine, Vec3 to) override;

private:
    int Moves() const;  // of the whole match
    int TurnOf(int figurine) const;

    List<Ref<Figurine>> _rightMoves;  // who moves when
};

}  // namespace MG::MgGameofgreats
