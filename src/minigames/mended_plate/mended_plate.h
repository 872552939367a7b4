#pragma once

#include "engine/base/at_least_one.h"
#include "engine/base/list.h"
#include "kits/places.h"
#include "kits/sounds.h"
#include "kits/stages/stage_shell.h"

class Button;

namespace MG::Aliveanddead {

class MgAliveanddeadTile final : public Component, public IHitFilter {
    BOOST_DESCRIBE_CLASS(MgAliveanddeadTile, (Component), (), (),
                         (_centerWinAngle, _layerIndex, _tileIndex, _correspondingTileFromPreviousLayer))

public:
    int CenterWinAngle() const { return _centerWinAngle; }
    int LayerIndex() const { return _layerIndex; }
    int TileIndex() const { return _tileIndex; }
    const MgAliveanddeadTile* CorrespondingTileFromPreviousLayer() const {
        return _correspondingTileFromPreviousLayer.Get();
    }
    bool TakesHit(Vec2 position) const override;
    void SetFree(bool isFree) { _isFree = isFree; }

private:
    int _centerWinAngle = 0;  // how the centre stands when this one fits
    int _layerIndex = 0, _tileIndex = 0;
    Ref<MgAliveanddeadTile> _correspondingTileFromPreviousLayer;  // which it then sits against

    bool _isFree = true;  // it can be pressed
};

struct Layer {
    float DistanceToMove = 0;  // inwards
    List<Ref<MgAliveanddeadTile>> Tiles;
};
BOOST_DESCRIBE_STRUCT(Layer, (), (DistanceToMove, Tiles))

struct State : IMgStageState {
    List<List<int>> Layers;  // of each ring the tiles that sit on the centre, as they came
    int CenterAngle = 0;     // 0 to 359
};
BOOST_DESCRIBE_STRUCT(State, (), (Layers, CenterAngle))

// Tiles lie in rings round a centre that is turned step by step. Pressed, one slides inwards; where it fits it stays
// and turns with the centre.
class MgAliveanddeadStage final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MgAliveanddeadStage, (StageShell<State>), (RotateCenter, OnTileClick), (),
                         (_angleStep, _centerObject, _tilesParent, _layers, _moveAudio, _moveBackAudio, _rotateAudio))

public:
    static constexpr float MOVE_DURATION = 0.3f;

    void Init() override;
    State GetDefaultState() override { return {.Layers = List<List<int>>(_layers.size())}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    Routine Skip(bool) override;

    void RotateCenter(int direction);
    void OnTileClick(MgAliveanddeadTile& tile);

protected:
    bool HasGrowingLists() const override { return true; }
    std::optional<Routine> JourneyTo(const State& state) override;

private:
    using Tile = MgAliveanddeadTile;

    int Count() const { return static_cast<int>(_layers.front().Tiles.size()); }  // of the places round the centre
    bool IsLocked(int layer, int tile) const { return IndexOf(_state.Layers[layer], tile) != -1; }
    int PlaceNow(const Tile& locked) const;
    bool Fits(const Tile& tile) const;
    Place PlaceInside(const Tile& tile) const;
    void HandleRaycasts();

    Routine Turn(int direction);
    Routine Slide(Tile& tile);
    Routine Lock(Tile& tile);
    Routine GoBack();

    AtLeastOne _angleStep = 60;
    Ref<SceneObject> _centerObject, _tilesParent;
    List<Layer> _layers;
    Asset<AudioClip> _moveAudio, _moveBackAudio, _rotateAudio;

    List<List<Place>> _initialTilePlaces;
};

}  // namespace MG::Aliveanddead
