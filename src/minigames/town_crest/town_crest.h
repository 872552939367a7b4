#pragma once

#include "engine/base/list.h"
#include "kits/lit_swap_stage.h"

namespace MG::Crest {

class MgCrestPuzzle final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgCrestPuzzle, (PointerEventsHandler), (), (), ())
};

struct PuzzleType {
    List<Ref<MgCrestPuzzle>> WinOrder;      // as they stand in the scene
    List<Ref<MgCrestPuzzle>> DefaultOrder;  // the same ones, by the places where they stand at first
};
BOOST_DESCRIBE_STRUCT(PuzzleType, (), (WinOrder, DefaultOrder))

struct State : IMgStageState {
    List<List<int>> Puzzles;  // the place of each piece within its group
};
BOOST_DESCRIBE_STRUCT(State, (), (Puzzles))

// Pieces of one group trade places. Another group's piece is picked instead.
class MgCrestStage final : public LitSwapStage<State, MgCrestPuzzle> {
    using Swapping = LitSwapStage<State, MgCrestPuzzle>;
    BOOST_DESCRIBE_CLASS(MgCrestStage, (Swapping), (), (), (_puzzleTypes, _swapObjectsAudio, _clickObjectAudio))

public:
    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;

protected:
    State GetSolvedState() const override;
    const List<Ref<MgCrestPuzzle>>& Pieces() const override { return _pieces; }
    int PlaceIn(const State& state, int piece) const override;
    void Put(int piece, int place) override;
    bool MayExchange(int first, int second) const override { return _types[first] == _types[second]; }
    bool MovesPick() const override { return true; }
    void Lay(int piece, int place) override;
    Routine Travel(const std::vector<Move>& moves) override;
    std::optional<Routine> JourneyTo(const State& state) override;
    const Asset<AudioClip>& PickSound() const override { return _clickObjectAudio; }
    const Asset<AudioClip>& SwapSound() const override { return _swapObjectsAudio; }

private:
    int FirstOf(int type) const { return IndexOf(_types, type); }

    List<PuzzleType> _puzzleTypes;
    Asset<AudioClip> _swapObjectsAudio, _clickObjectAudio;

    List<Ref<MgCrestPuzzle>> _pieces;  // group by group
    List<int> _types;
    List<Ref<SceneObject>> _parents;  // of the places; whoever lies there gets it
};

}  // namespace MG::Crest
