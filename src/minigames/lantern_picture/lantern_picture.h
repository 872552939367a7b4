#pragma once

#include "engine/base/list.h"
#include "kits/arrange_stage.h"
#include "kits/picture_tile.h"
#include "scenes/actions/action_step.h"

namespace MG::CCTVRecording {

class MgCCTVRecordingItem final : public PictureTile {
    BOOST_DESCRIBE_CLASS(MgCCTVRecordingItem, (PictureTile), (), (), ())
};

struct State : IMgStageState {
    List<int> Tiles;  // the place of each
};
BOOST_DESCRIBE_STRUCT(State, (), (Tiles))

// Tiles of a picture trade places. One that comes home leaves play, and shows what is behind it. They begin at their
// right places in the scene.
class MgCCTVRecordingStage final : public ArrangeStage<State, MgCCTVRecordingItem> {
    using Arranging = ArrangeStage<State, MgCCTVRecordingItem>;
    BOOST_DESCRIBE_CLASS(MgCCTVRecordingStage, (Arranging), (), (),
                         (_tiles, _tilesDefaultIndexes, _gridRoot, _swapRoot, _stageCompleteSteps, _tileFirstClickSfx,
                          _tileSecondClickSfx, _hideCorrectTiles))

public:
    void Init() override;
    State GetDefaultState() override { return {.Tiles = _tilesDefaultIndexes}; }
    bool IsValid(const State& state) const override;
    Routine Skip(bool isChained) override { return ShowSolved(!isChained, 0.5f); }
    void SkipFarewell() override { ShowSteps(_stageCompleteSteps); }

protected:
    State GetSolvedState() const override { return {.Tiles = InOrder(_tiles.size())}; }
    const List<Ref<MgCCTVRecordingItem>>& Pieces() const override { return _tiles; }
    int PlaceOf(int piece) const override { return _state.Tiles[piece]; }
    void Put(int piece, int place) override { _state.Tiles[piece] = place; }

    void ShowState(const State& state) override;
    void ShowRight(int piece, bool isRight) override { SetInPlay(piece, !isRight, true); }
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;
    SceneObject* TravelLayer() const override { return _swapRoot.Get(); }
    Routine Travel(const std::vector<Move>& moves) override;
    void Complete() override { CompleteAfter(_stageCompleteSteps); }

private:
    void OnTileClick(PointerEventsHandler& tile) { Press(IndexOf(_tiles, &tile)); }
    void SetInPlay(int tile, bool isInPlay, bool useAnim);

    List<Ref<MgCCTVRecordingItem>> _tiles;
    List<int> _tilesDefaultIndexes;
    Ref<SceneObject> _gridRoot, _swapRoot;  // hold the tiles: at rest, and on their way; may be left out
    StepList _stageCompleteSteps;
    Asset<AudioClip> _tileFirstClickSfx, _tileSecondClickSfx;
    bool _hideCorrectTiles = true;  // else they stay in view
};

}  // namespace MG::CCTVRecording
