#pragma once

#include "engine/base/list.h"
#include "kits/cycle_stage.h"

class AudioClip;

namespace MG::Debunkerspast {

enum class ARROWTYPE { ROW, COLUMN };
BOOST_DESCRIBE_ENUM(ARROWTYPE, ROW, COLUMN)

// Shifts a row to the right (1) or left (-1), or a column up (1) or down (-1).
class MmgDebunkerspastArrow final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgDebunkerspastArrow, (PointerEventsHandler), (), (), (_type, _rowOrColumnIndex, _direction))

public:
    ARROWTYPE Type() const { return _type; }
    int RowOrColumnIndex() const { return _rowOrColumnIndex; }
    int Direction() const { return _direction; }

private:
    ARROWTYPE _type = ARROWTYPE::ROW;
    int _rowOrColumnIndex = 0, _direction = 1;
};

struct State : IMgStageState {
    List<int> TileIndexes;  // the tile in each cell
};
BOOST_DESCRIBE_STRUCT(State, (), (TileIndexes))

// A picture in tiles, of which a whole row or column is pushed on. What leaves on one side comes in on the other.
class MmgDebunkerspastStage final : public CycleStage<State, SceneObject> {
    using Cycling = CycleStage<State, SceneObject>;
    BOOST_DESCRIBE_CLASS(MmgDebunkerspastStage, (Cycling), (OnArrowClick), (),
                         (_numberOfRows, _numberOfColumns, _tiles, _arrows, _onArrowClickSounds, _directions,
                          _arrowTypes))

public:
    void Init() override;
    State GetDefaultState() override;  // another one each time
    bool IsValid(const State& state) const override { return IsArrangement(state.TileIndexes); }
    void OnArrowClick(MmgDebunkerspastArrow& arrow);  // for buttons that the stage doesn't hear by itself

protected:
    State GetSolvedState() const override { return {.TileIndexes = InOrder(_tiles.size())}; }
    const List<Ref<SceneObject>>& Pieces() const override { return _tiles; }
    int PlaceOf(int tile) const override { return IndexOf(_state.TileIndexes, tile); }
    void Put(int tile, int cell) override { PutPiece(_state.TileIndexes, tile, cell); }
    float TravelTime() const override { return 0.4f; }
    float FadeTime() const override { return 0.4f; }
    void ShowState(const State& state) override;
    void SetOpen(bool isOpen) override;
    Routine Travel(const std::vector<Move>& moves) override;

private:
    std::vector<int> GetSlotIndexes(ARROWTYPE type, int line, int direction) const;  // as they are gone through

    int _numberOfRows = 3, _numberOfColumns = 3;
    List<Ref<SceneObject>> _tiles;             // each on its own place
    List<Ref<MmgDebunkerspastArrow>> _arrows;  // that are heard
    List<Asset<AudioClip>> _onArrowClickSounds;
    List<int> _directions{-1, 1};  // of the pushes that mix the picture, and what they may push
    List<ARROWTYPE> _arrowTypes{ARROWTYPE::ROW, ARROWTYPE::COLUMN};

    Ref<SceneObject> _leaving;  // a picture of the tile that goes out on one side and comes in on the other
};

}  // namespace MG::Debunkerspast
