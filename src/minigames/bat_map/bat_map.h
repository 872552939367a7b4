#pragma once

#include "engine/base/list.h"
#include "kits/cycle_stage.h"

class AudioClip;

namespace MG::MmgNewassignment {

struct TileInfo {
    int RightPosition = 0;  // its cell
    Ref<SceneObject> Sprite;
};
BOOST_DESCRIBE_STRUCT(TileInfo, (), (RightPosition, Sprite))

// A pin between two cells. Half a turn takes what lies in each of them to the other.
class SwapObject final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(SwapObject, (PointerEventsHandler), (), (),
                         (_topCellIndex, _bottomCellIndex, _up, _down, _clickSound))

public:
    int TopCellIndex() const { return _topCellIndex; }
    int BottomCellIndex() const { return _bottomCellIndex; }
    SceneObject& Up() const { return *_up; }
    SceneObject& Down() const { return *_down; }
    const Asset<AudioClip>& ClickSound() const { return _clickSound; }

private:
    int _topCellIndex = 0, _bottomCellIndex = 1;
    Ref<SceneObject> _up, _down;  // turn with it; the pieces hang on them meanwhile
    Asset<AudioClip> _clickSound;
};

struct State : IMgStageState {
    List<int> Map;  // the piece in each cell, by the cell where it belongs
};
BOOST_DESCRIBE_STRUCT(State, (), (Map))

// The pieces of a map trade places round the pins between them, and end up standing on their heads. Only the places
// count: in some cells every piece lies upside down.
class MmgNewassignment final : public CycleStage<State, SceneObject> {
    using Cycling = CycleStage<State, SceneObject>;
    BOOST_DESCRIBE_CLASS(MmgNewassignment, (Cycling), (), (),
                         (_tiles, _startTilesIndexes, _isCellReversed, _swapObjects, _tileParentObject, _skipSound))

public:
    void Init() override;
    State GetDefaultState() override { return {.Map = _startTilesIndexes}; }
    bool IsValid(const State& state) const override { return IsArrangement(state.Map); }
    Routine Skip(bool isChained) override;

protected:
    State GetSolvedState() const override { return {.Map = InOrder(_tiles.size())}; }
    const List<Ref<SceneObject>>& Pieces() const override { return _pieces; }
    Place Spot(int cell, const SceneObject&) const override;
    void Lay(int piece, int cell) override;
    int PlaceOf(int piece) const override { return IndexOf(_state.Map, piece); }
    void Put(int piece, int cell) override { PutPiece(_state.Map, piece, cell); }
    Routine Travel(const std::vector<Move>& moves) override;
    float SkipFadeTime() const override { return 0.3f; }

private:
    void OnSwapObjectClick(int pin);

    List<TileInfo> _tiles;  // cell by cell, as they lie in the scene
    List<int> _startTilesIndexes;
    List<bool> _isCellReversed;
    List<Ref<SwapObject>> _swapObjects;
    Ref<SceneObject> _tileParentObject;
    Asset<AudioClip> _skipSound;

    List<Ref<SceneObject>> _pieces;  // by the cells where they belong
    List<Vec3> _positions;           // of the cells
    List<float> _angles;             // of the pins at rest
    int _turned = 0;                 // the pin pressed last
};

}  // namespace MG::MmgNewassignment
