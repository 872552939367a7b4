#pragma once

#include "engine/base/at_least_one.h"
#include "engine/base/list.h"
#include "kits/cycle_stage.h"
#include "kits/sounds.h"

namespace MG::Staffcomplaints {

struct State : IMgStageState {
    List<int> TileIndexes;  // the tile in each cell, -1: none
};
BOOST_DESCRIBE_STRUCT(State, (), (TileIndexes))

// A picture in tiles with one cell free: what lies beside it slides into it.
class MmgStaffcomplaintsStage final : public CycleStage<State, SceneObject> {
    using Cycling = CycleStage<State, SceneObject>;
    BOOST_DESCRIBE_CLASS(MmgStaffcomplaintsStage, (Cycling), (OnTileClick), (),
                         (_numberOfRows, _numberOfColumns, _tiles, _emptySlotIndex, _winSlotIndexes, _tileMoveAudios))

public:
    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;

    void OnTileClick(SceneObject& tile) { Slide(IndexOf(_tiles, &tile)); }

protected:
    State GetSolvedState() const override;
    Fading::Pieces FadingPieces() const override { return {Ref<SceneObject>(_tiles.front()->Parent())}; }
    const List<Ref<SceneObject>>& Pieces() const override { return _tiles; }
    Place Spot(int cell, const SceneObject& tile) const override;
    int PlaceOf(int tile) const override { return IndexOf(_state.TileIndexes, tile); }
    void Put(int tile, int cell) override { PutPiece(_state.TileIndexes, tile, cell); }
    bool IsRight(int tile) const override { return PlaceOf(tile) == _winSlotIndexes[tile]; }
    float TravelTime() const override { return 0.4f; }
    float FadeTime() const override { return 0.4f; }

private:
    void Slide(int tile);
    bool IsNearEmptyCell(int cell) const;

    AtLeastOne _numberOfRows = 2, _numberOfColumns = 2;
    List<Ref<SceneObject>> _tiles;  // row by row, as they lie in the scene
    int _emptySlotIndex = 0;        // at first
    List<int> _winSlotIndexes;      // the cell of each tile
    List<Asset<AudioClip>> _tileMoveAudios;

    Vec2 _upperLeft, _step;  // the first cell, and from one to the next, seen from the first tile's parent
    SoundRound _moveSounds;
};

}  // namespace MG::Staffcomplaints
