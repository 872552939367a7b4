#pragma once

#include "engine/base/at_least_one.h"
#include "engine/base/list.h"
#include "engine/ui/raw_image.h"
#include "engine/ui/ui_rect.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "kits/stages/stage_shell.h"
#include "kits/stages/stage_tasks.h"
#include "minigames/framework/manager_with_stage.h"
#include "scenes/pointer_events_handler.h"

class ClipPlayer;

namespace MG::RoadMap {

struct State : IMgStageState {
    List<bool> RowsState, ColsState;  // whether each is folded away
};
BOOST_DESCRIBE_STRUCT(State, (), (RowsState, ColsState))

// A map is folded: two neighbouring rows or columns at a time go, and the rest closes over them. It is won when those
// are gone that nobody needs, and no others; it is lost when only two rows and two columns are left.
class MgRoadMapStageController : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MgRoadMapStageController, (StageShell<State>), (), (),
                         (_tiles, _tile, _columnsCount, _rowsCount, _tileSize, _tilesMoveDuration, _targetRemoveRows,
                          _targetRemoveCols, _rowsHandlers, _colsHandlers, _tilesRoot, _backgroundRoot, _moveFirstRoot,
                          _moveSecondRoot, _selectorCursor, _selectorRect, _foldSFX, _failTasks, _animation,
                          _animWinClipName, _animFailClipName, _winSFX))

public:
    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool IsLost() override;
    void FailAgain() override { StartRoutine(Lose()); }
    void OnReset() override { UndoTaskSteps(_failTasks); }
    bool CheckWin() override;

protected:
    State GetSolvedState() const override;
    void Judge() override;
    bool ShowsItsLoss() const override { return true; }
    bool HasGrowingLists() const override { return true; }  // a map of another size is none to go on with
    Routine Farewell() override;

    Ref<SceneObject> _tilesRoot;  // in whose middle it lies

private:
    struct Lines {  // rows and columns are folded alike
        const List<bool>& folded;
        List<int> Shown() const;
        int Pairs() const { return static_cast<int>(folded.size() - Shown().size()) / 2; }
    };
    Lines Rows() const { return {_state.RowsState}; }
    Lines Columns() const { return {_state.ColsState}; }

    void CutPicture();
    UiRect& TileAt(int column, int row) const { return *_tiles[column + row * _columnsCount]; }
    void LayOut();
    void SetHandlers();
    void ShowSelection();
    void ShowMarks(bool isShown);
    Routine FollowPointer();
    void Click(int handler, bool isRow);
    Routine Fold(int first, bool isRow);
    Routine Lose();
    Routine PlayClip(std::string name);

    List<Ref<UiRect>> _tiles;  // row by row
    Ref<RawImage> _tile;       // or a picture of the whole map, which is cut into so many rows
    AtLeastOne _columnsCount = 1;
    int _rowsCount = 0;
    Vec2 _tileSize{52, 50};
    float _tilesMoveDuration = 0.25f;
    List<int> _targetRemoveRows, _targetRemoveCols;
    List<Ref<PointerEventsHandler>> _rowsHandlers, _colsHandlers;       // between the second and third, and so on
    Ref<SceneObject> _backgroundRoot, _moveFirstRoot, _moveSecondRoot;  // what is below is covered
    Ref<SceneObject> _selectorCursor;  // instead of the pointer; may be missing, as the next
    Ref<UiRect> _selectorRect;
    Asset<AudioClip> _foldSFX, _winSFX;
    MgStageTasks _failTasks;
    Ref<ClipPlayer> _animation;  // for whom two clips do instead of tasks
    std::string _animWinClipName = "mg_road_win", _animFailClipName = "mg_road_fail";

    List<Subscription> _hears;
    Ref<PointerEventsHandler> _hovered;
    bool _isRowHovered = false;
    RoutineHandle _following;
    MgStageTasksSequence _failure;
};

// The same as a game that has no stages.
class MgRoadMapController final : public MgRoadMapStageController {
    BOOST_DESCRIBE_CLASS(MgRoadMapController, (MgRoadMapStageController), (), (), (_mainRoot))

public:
    void Init() override {
        _tilesRoot = _mainRoot;
        MgRoadMapStageController::Init();
    }

private:
    Ref<SceneObject> _mainRoot;
};

class MgRoadManager final : public ManagerWithStage<MgRoadMapController> {
    BOOST_DESCRIBE_CLASS(MgRoadManager, (ManagerWithStage<MgRoadMapController>), (), (), ())
};

}  // namespace MG::RoadMap
