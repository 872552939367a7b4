#pragma once

#include "engine/base/list.h"
#include "kits/swap_stage.h"

class AudioClip;

namespace MG::Figures {

struct State : IMgStageState {
    List<int> CurrentOrder;  // the place of each figure, and of its shadow
};
BOOST_DESCRIBE_STRUCT(State, (), (CurrentOrder))

// Figures trade places, and their shadows go with them. What counts is their order.
class MmgFiguresStage final : public SwapStage<State, SceneObject> {
    using Swapping = SwapStage<State, SceneObject>;
    BOOST_DESCRIBE_CLASS(MmgFiguresStage, (Swapping), (OnFigureClick), (),
                         (_figures, _shadows, _winFiguresOrder, _clickAudio, _moveAudio))

public:
    void Init() override;
    State GetDefaultState() override { return {.CurrentOrder = InOrder(_figures.size())}; }
    bool IsValid(const State& state) const override;
    void OnFigureClick(SceneObject& figure) { ClickOnce(IndexOf(_figures, &figure)); }

protected:
    State GetSolvedState() const override;

    const List<Ref<SceneObject>>& Pieces() const override { return _figures; }
    int PlaceIn(const State& state, int piece) const override { return state.CurrentOrder[piece]; }
    void Put(int piece, int place) override { _state.CurrentOrder[piece] = place; }
    bool IsRight(int piece) const override { return _figures[piece] == _winFiguresOrder[PlaceOf(piece)]; }

    void Lay(int piece, int place) override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;
    Routine Travel(const std::vector<Move>& moves) override;

private:
    void Select(int piece, bool isSelected);

    List<Ref<SceneObject>> _figures, _shadows, _winFiguresOrder;
    Asset<AudioClip> _clickAudio, _moveAudio;

    List<Home> _shadowsCoordinates;
};

}  // namespace MG::Figures
