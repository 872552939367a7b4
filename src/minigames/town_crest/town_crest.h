#pragma once

#include "kits/lit_swap_stage.h"

namespace MG::Crest {

struct PuzzleType {
    std::vector<Ref<PointerEventsHandler>> WinOrder;      // as they stand in the scene
    std::vector<Ref<PointerEventsHandler>> DefaultOrder;  // the same ones, by the places where they stand at first
};
BOOST_DESCRIBE_STRUCT(PuzzleType, (), (WinOrder, DefaultOrder))

struct State : IMgStageState {
    std::vector<std::vector<int>> Puzzles;  // the place of each piece within its group
};
BOOST_DESCRIBE_STRUCT(State, (), (Puzzles))

// Pieces of one group trade places. Another group's piece is picked instead.
class MgCrestStage final : public LitSwapStage<State> {
    using Swapping = LitSwapStage<State>;
    BOOST_DESCRIBE_CLASS(MgCrestStage, (Swapping), (), (), (_puzzleTypes, _swapObjectsAudio, _clickObjectAudio))

public:
    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;

protected:
    State GetSolvedState() const override;
    const std::vector<Ref<PointerEventsHandler>>& Pieces() const override { return _pieces; }
    int PlaceIn(const State& state, int piece) const override;
    void Put(int piece, int place) override;
    bool MayExchange(int first, int second) const override { return _types[first] == _types[second]; }
    bool MovesPick() const override { return true; }
    std::optional<Routine> JourneyTo(const State& state) override;
    const Asset<AudioClip>& PickSound() const override { return _clickObjectAudio; }
    const Asset<AudioClip>& SwapSound() const override { return _swapObjectsAudio; }

private:
    int FirstOf(int type) const { return IndexOf(_types, type); }

    std::vector<PuzzleType> _puzzleTypes;
    Asset<AudioClip> _swapObjectsAudio, _clickObjectAudio;

    std::vector<Ref<PointerEventsHandler>> _pieces;  // group by group
    std::vector<int> _types;
};

}  // namespace MG::Crest
