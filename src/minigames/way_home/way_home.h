#pragma once

#include "core/simple_pool.h"
#include "engine/base/at_least_one.h"
#include "engine/base/list.h"
#include "kits/grid.h"
#include "kits/once_stage.h"
#include "kits/target_stage.h"
#include "scenes/pointer_events_handler.h"

class ParticleSystem;
class Strand;
class UiRect;

struct MgAlbum1StageState : IMgStageState {
    List<int> Steps;  // in the album: 1 for each item that was taken; on the map: the tiles, one after another
};
BOOST_DESCRIBE_STRUCT(MgAlbum1StageState, (), (Steps))

// ---- the album

// Something in the album that becomes a task.
class MgAlbum1Stage1Item final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgAlbum1Stage1Item, (PointerEventsHandler), (), (), (_icon, _taskTargetIcon))

public:
    void SetClicked(bool isClicked, bool needAnim);

private:
    Ref<Tintable> _icon, _taskTargetIcon;
};

// Everything is taken out of the album.
using MgAlbum1OnceStage = OnceStage<MgAlbum1StageState, &MgAlbum1StageState::Steps>;
class MgAlbum1Stage1Controller final : public MgAlbum1OnceStage {
    BOOST_DESCRIBE_CLASS(MgAlbum1Stage1Controller, (MgAlbum1OnceStage), (), (), (_items, _clickEffect))

public:
    void Init() override;
    void UpdateState(const MgAlbum1StageState& state) override;
    Routine Skip(bool isChained) override;

protected:
    int Count() const override { return static_cast<int>(_items.size()); }
    Routine Do(int item) override;
    void ShowDone(int item, bool isDone) override { _items[item]->SetClicked(isDone, true); }
    Routine Farewell() override;

private:
    void ProcessBubbleClick(int item);

    List<Ref<MgAlbum1Stage1Item>> _items;
    Ref<ParticleSystem> _clickEffect;

    Vec3 _home;
    List<Subscription> _presses;
};

// ---- the map

// A road is led over the map, tile by tile. Only one way is right, but a wrong step isn't noticed before the road comes
// to the edge or to a dead end.
class MgAlbum1Stage2Controller final : public TargetStage<MgAlbum1StageState> {
    BOOST_DESCRIBE_CLASS(MgAlbum1Stage2Controller, (TargetStage<MgAlbum1StageState>), (), (),
                         (_columnsCount, _mapTiles, _correctOrder, _taskPanelItems, _taskPanelHighlighter,
                          _tileHighlightersGroup, _tileHighlighters, _targetHighlight, _roadsGroup, _road,
                          _tileClickSfx, _failedSfx))

public:
    using State = MgAlbum1StageState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void BeginStage(Callback onComplete) override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    void OnStartAgain() override { HideWay(); }
    bool CheckWin() override { return !_hasMistakes && _usedTiles.size() == _correctOrder.size(); }
    Routine Skip(bool isChained) override;
    void FailAgain() override { Lose(); }

protected:
    bool ShowsItsLoss() const override { return true; }
    std::vector<int> FindTargets() const override;
    void ShowTargets(const std::vector<int>& tiles, float seconds) override;
    Routine GoTo(int tile) override;
    void Lose() override;
    bool LocksInput() const override { return false; }

private:
    int TileAt(std::size_t step) const;  // on the right way
    std::vector<int> FreeNeighbours(int tile) const;
    bool IsAtEdge(int tile) const;
    void SetTileVisible(int tile, float alpha);
    void SetTileUsed(int tile, bool isAnimated);
    Strand& MakeRoad();
    void DrawRoad(int from, int to, bool isAnimated);
    void MoveTaskHighlighter(float seconds);
    void HideWay();  // until its turn
    Routine FadeWay(bool isVisible, Callback onComplete);

    AtLeastOne _columnsCount = 1;
    List<Ref<PointerEventsHandler>> _mapTiles;      // row by row
    List<Ref<PointerEventsHandler>> _correctOrder;  // from the start to the target
    List<Ref<SceneObject>> _taskPanelItems;
    Ref<Tintable> _taskPanelHighlighter;
    Ref<CanvasGroup> _tileHighlightersGroup;
    List<Ref<SceneObject>> _tileHighlighters;  // for the tiles that come next
    Ref<Tintable> _targetHighlight;
    Ref<CanvasGroup> _roadsGroup;
    Ref<UiRect> _road;  // is copied
    Asset<AudioClip> _tileClickSfx, _failedSfx;

    List<Subscription> _presses;
    Grid _grid;
    SimplePool<Strand> _roadsPool{[this]() -> Strand& { return MakeRoad(); }};
    List<Ref<Strand>> _usedRoads;
    List<int> _usedTiles;  // the start first
    bool _hasMistakes = false;
};
