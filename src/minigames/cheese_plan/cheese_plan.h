#pragma once

#include "engine/base/list.h"
#include "kits/chess_stage.h"

namespace MG::Chessburglaryplan {

struct State : IMgStageState {
    List<bool> RightMove;  // who has done its part
};
BOOST_DESCRIBE_STRUCT(State, (), (RightMove))

class Cell final : public ChessCell {
    BOOST_DESCRIBE_CLASS(Cell, (ChessCell), (), (), (_add, _position))

public:
    SceneObject* Landing() const override { return _position.Get(); }

private:
    SceneObject* Mark() const override { return _add.Get(); }

    Ref<SceneObject> _add, _position;
};

class ChessFigurine final : public ChessFigure {
    BOOST_DESCRIBE_CLASS(ChessFigurine, (ChessFigure), (), (), (_sprite, _shadow))

public:
    const Ref<Tintable>& Shadow() const { return _shadow; }

private:
    Ref<Tintable> _sprite;  // its picture, for the author
    Ref<Tintable> _shadow;  // gone while it is in the air
};

// Mice are after a cheese. Each has a thing that is needed somewhere, and some stand in each other's way.
class ChessburglaryplanContoller final : public ChessStage<State> {
    BOOST_DESCRIBE_CLASS(ChessburglaryplanContoller, (ChessStage<State>), (), (), (_done, _rightSound))

public:
    State GetDefaultState() override { return {.RightMove = std::vector<bool>(Count())}; }
    bool CheckWin() override;
    Routine Skip(bool isChained) override;

protected:
    bool HasMoved(int mouse) const override { return _state.RightMove[mouse]; }
    void SetMoved(int mouse) override;
    void ShowMoved(int mouse, bool hasMoved, float seconds) override;
    Routine Travel(int mouse, Vec3 to) override;
    bool RunsAllSteps() const override { return true; }

private:
    void ShowShadow(int mouse, bool isVisible, float seconds);

    List<Ref<CanvasGroup>> _done;  // what shows that a mouse has done its part, if anything does
    Asset<AudioClip> _rightSound;
};

}  // namespace MG::Chessburglaryplan
