#pragma once

#include "engine/base/list.h"
#include "engine/ui/raw_image.h"
#include "engine/ui/ui_rect.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "kits/stages/stage_shell.h"
#include "kits/stages/stage_tasks.h"
#include "scenes/pointer_events_handler.h"

namespace MG::RoadMap {

struct State : IMgStageState {
    List<bool> RowsState, ColsState;  // whether each is folded away
};
BOOST_DESCRIBE_STRUCT(State, (), (RowsState, ColsState))

// A map is folded: two neighbouring rows or columns at a time go, and the rest closes over them. It is won when those
// are gone that nobody needs, and no others.
class MgRoadMapStageController final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MgRoadMapStageController, (StageShell<State>), (), (),
                         (_tile, _columnsCount, _rowsCount, _tileSize, _targetRemoveRows, _targetRemoveCols, _stiffRows,
                          _stiffCols, _rowsHandlers, _colsHandlers, _selectorRect, _foldSFX, _stiffSFX, _failTasks))

public:
    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool IsLost() override;
    bool CheckWin() override;

protected:
    State GetSolvedState() const override;
    void Judge() override { CompleteOrFail(); }

private:
    // Rows and columns are folded alike.
    struct Lines {
        const std::vector<bool>& folded;
        const std::vector<int>& stiff;
        std::vector<int> Shown() const;
        int Pairs() const { return static_cast<int>(folded.size() - Shown().size()) / 2; }
        bool CanFold(int first) const;  // of those that are shown, with the next one
        bool CanFoldAny() const;
    };
    Lines Rows() const { return {_state.RowsState, _stiffRows}; }
    Lines Columns() const { return {_state.ColsState, _stiffCols}; }

    void ShowPair();
    void Click(int handler, bool isRow);
    Routine Fold(int first, bool isRow);
    Routine Refuse(int first, bool isRow);
    Vec2 PlaceOf(int column, int row) const;
    void SetHandlers();

    Ref<RawImage> _tile;  // its picture is the whole map
    int _columnsCount = 0, _rowsCount = 0;
    Vec2 _tileSize{52, 50};
    List<int> _targetRemoveRows, _targetRemoveCols;
    List<int> _stiffRows, _stiffCols;                              // what lies there can't be folded
    List<Ref<PointerEventsHandler>> _rowsHandlers, _colsHandlers;  // between the second and third, and so on
    Ref<UiRect> _selectorRect;
    Asset<AudioClip> _foldSFX, _stiffSFX;
    MgStageTasks _failTasks;

    List<Ref<RawImage>> _tiles;  // row by row
    List<Subscription> _hears;
    Ref<PointerEventsHandler> _hovered;
    bool _isRowHovered = false;
    MgStageTasksSequence _failure;
};

}  // namespace MG::RoadMap
