#pragma once

#include "kits/chess_stage.h"

namespace MG::MgGameofgreats {

struct State : IMgStageState {
    int Count = 0;  // moves made
};
BOOST_DESCRIBE_STRUCT(State, (), (Count))

class Figurine final : public ChessFigure {
    BOOST_DESCRIBE_CLASS(Figurine, (ChessFigure), (), (), ())
};

// A famous match is played once more, move by move. The figures stand in the list as they move; some never do.
class MgGameofgreatsController final : public ChessStage<State> {
    BOOST_DESCRIBE_CLASS(MgGameofgreatsController, (ChessStage<State>), (), (), ())

public:
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override { return state.Count >= 0 && state.Count <= Moves(); }
    bool CheckWin() override { return _state.Count == Moves(); }
    Routine Skip(bool isChained) override;

protected:
    bool HasMoved(int figurine) const override { return figurine < _state.Count; }
    bool IsItsTurn(int figurine) const override { return figurine == _state.Count; }
    void SetMoved(int) override { ++_state.Count; }
    Routine Travel(int figurine, Vec3 to) override;

private:
    int Moves() const;  // of the whole match
};

}  // namespace MG::MgGameofgreats
