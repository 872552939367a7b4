#pragma once

#include "kits/arrange_stage.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;

namespace MG::Figures {

struct State : IMgStageState {
    std::vector<int> CurrentOrder;  // the place of each figure, and of its shadow
};
BOOST_DESCRIBE_STRUCT(State, (), (CurrentOrder))

// Figures trade places, and their shadows go with them. What counts is their order.
class MmgFiguresStage final : public ArrangeStage<State, PointerEventsHandler> {
    using Arranging = ArrangeStage<State, PointerEventsHandler>;
    BOOST_DESCRIBE_CLASS(MmgFiguresStage, (Arranging), (), (),
                         (_figures, _shadows, _winFiguresOrder, _clickAudio, _moveAudio))

public:
    void Init() override;
    State GetDefaultState() override { return {.CurrentOrder = InOrder(_figures.size())}; }
    bool IsValid(const State& state) const override;

protected:
    State GetSolvedState() const override;
    std::optional<Routine> JourneyTo(const State& state) override;

    const std::vector<Ref<PointerEventsHandler>>& Pieces() const override { return _figures; }
    int PlaceOf(int piece) const override { return _state.CurrentOrder[piece]; }
    void Put(int piece, int place) override { _state.CurrentOrder[piece] = place; }
    bool IsRight(int piece) const override { return _figures[piece] == _winFiguresOrder[PlaceOf(piece)]; }

    void Lay(int piece, int place) override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;
    Routine Travel(const std::vector<Move>& moves) override;

private:
    void OnFigureClick(PointerEventsHandler& figure) { Press(IndexOf(_figures, &figure)); }
    void Select(int piece, bool isSelected);
    Routine Walk(std::vector<Move> moves);

    std::vector<Ref<PointerEventsHandler>> _figures;
    std::vector<Ref<SceneObject>> _shadows;
    std::vector<Ref<PointerEventsHandler>> _winFiguresOrder;
    Asset<AudioClip> _clickAudio, _moveAudio;

    std::vector<Place> _shadowsCoordinates;
};

}  // namespace MG::Figures
