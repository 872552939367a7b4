#pragma once

#include "engine/base/list.h"
#include "kits/exchange_stage.h"
#include "kits/picture_tile.h"
#include "kits/places.h"
#include "scenes/actions/action_step.h"

class Tintable;

class MgVideochronicleItem final : public PictureTile {
    BOOST_DESCRIBE_CLASS(MgVideochronicleItem, (PictureTile), (), (), (_index, _onFirstClick))

public:
    int Index() const { return _index; }  // the place where it starts
    const StepList& OnFirstClick() const { return _onFirstClick; }

private:
    int _index = 0;
    StepList _onFirstClick;
};

class MgVideochronicleLever final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgVideochronicleLever, (PointerEventsHandler), (), (), ())
};

struct MgVideochronicleState : IMgStageState {
    List<int> Tiles;  // the place of each
    bool IsFirstLayer = true;
    List<bool> IsClicked;
};
BOOST_DESCRIBE_STRUCT(MgVideochronicleState, (), (Tiles, IsFirstLayer, IsClicked))

// A picture with two layers is put together from tiles that trade places. A lever turns from one layer to the
// other; each holds some places fast. The tiles begin at their right places in the scene.
class MgVideochronicleStage final : public ExchangeStage<MgVideochronicleState> {
    BOOST_DESCRIBE_CLASS(MgVideochronicleStage, (ExchangeStage<MgVideochronicleState>), (), (),
                         (_tiles, _gridRoot, _swapRoot, _firstLayer, _secondLayer, _lever, _blockSpotsOnFirstLayer,
                          _blockSpotsOnSecondLayer, _swapImagesMode, _stageCompleteSteps, _tileFirstClickSfx,
                          _tileSecondClickSfx, _onLeverDown, _onLeverUp, _hideCorrectTiles))

public:
    using State = MgVideochronicleState;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;
    void OnReset() override;
    void SkipFarewell() override { ShowSteps(_stageCompleteSteps); }

protected:
    State GetSolvedState() const override;
    void ShowState(const State& state) override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;
    void Complete() override { CompleteAfter(_stageCompleteSteps); }

private:
    void OnTileClick(PointerEventsHandler& tile);
    void OnLeverClick(PointerEventsHandler&);
    Routine ChangeLayer();
    void ShowLayer(float duration);
    void SetInput();
    bool IsHidden(int tile) const { return _hideCorrectTiles && _state.Tiles[tile] == tile; }

    List<Ref<MgVideochronicleItem>> _tiles;
    Ref<SceneObject> _gridRoot, _swapRoot;  // where they lie at rest and while they trade places
    List<Ref<Tintable>> _firstLayer, _secondLayer;
    Ref<PointerEventsHandler> _lever;
    List<int> _blockSpotsOnFirstLayer, _blockSpotsOnSecondLayer;
    bool _swapImagesMode = true;
    StepList _stageCompleteSteps;
    Asset<AudioClip> _tileFirstClickSfx, _tileSecondClickSfx;
    StepList _onLeverDown, _onLeverUp;  // for the second and the first layer
    bool _hideCorrectTiles = true;

    List<Home> _homes;
    List<Ref<const SceneObject>> _covers;  // what lies over each of them in the scene
};
