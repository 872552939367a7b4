#include "minigames/way_to_bath/way_to_bath.h"

#include "core/hidden_pointer.h"
#include "engine/animation/clip_player.h"
#include "engine/content/instantiate.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/at_least_one_type.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "scenes/actions/pointer_input.h"

#include <algorithm>

namespace MG::RoadMap {

// ---- the state

List<int> MgRoadMapStageController::Lines::Shown() const {
    List<int> shown;
    for (int i = 0; i < static_cast<int>(folded.size()); ++i)
        if (!folded[i]) shown.push_back(i);
    return shown;
}

void MgRoadMapStageController::Init() {
    if (_tiles.empty()) CutPicture();
    _rowsCount = static_cast<int>(_tiles.size()) / _columnsCount;
    for (SceneObject* mark : {_selectorRect ? &_selectorRect->Object() : nullptr, _selectorCursor.Get()})
        if (mark) SetInputStepMethods::SetInput(*mark, false);  // they lie under the pointer
    for (const bool isRow : {true, false}) {
        const auto& handlers = isRow ? _rowsHandlers : _colsHandlers;
        Keep(_hears, TellNumbers(handlers, &PointerEventsHandler::OnMouseEnter, [this, isRow, &handlers](int handler) {
                 _hovered = handlers[handler];
                 _isRowHovered = isRow;
                 ShowSelection();
             }));
        Keep(_hears, TellNumbers(handlers, &PointerEventsHandler::OnMouseExit, [this, &handlers](int handler) {
                 if (_hovered != handlers[handler]) return;
                 _hovered = nullptr;
                 ShowSelection();
             }));
        Keep(_hears, TellNumbers(handlers, &PointerEventsHandler::OnMouseClick,
                                 [this, isRow](int handler) { Click(handler, isRow); }));
    }
}

void MgRoadMapStageController::CutPicture() {
    const Vec2 part{1.0f / static_cast<float>(_columnsCount), 1.0f / static_cast<float>(_rowsCount)};
    _tile->Object().SetActive(false);
    for (int i = 0; i < _columnsCount * _rowsCount; ++i) {
        RawImage& tile = Instantiate(*_tile, _tilesRoot.Get());
        const Vec2 corner = part * Vec2{static_cast<float>(i % _columnsCount), static_cast<float>(i / _columnsCount)};
        tile.SetUvRect({corner, corner + part});
        tile.Object().SetName("tile_" + std::to_string(i + 1));
        _tiles.push_back(tile.Object().Get<UiRect>());
    }
}

State MgRoadMapStageController::GetDefaultState() {
    return {.RowsState = List<bool>(_rowsCount), .ColsState = List<bool>(_columnsCount)};
}

// The edges of the map always stay. Whoever left it on one of another size finds it unfolded.
bool MgRoadMapStageController::IsValid(const State& state) const {
    const auto fits = [](const List<bool>& folded, int count) {
        return static_cast<int>(folded.size()) == count && !folded.front() && !folded.back();
    };
    return fits(state.RowsState, _rowsCount) && fits(state.ColsState, _columnsCount);
}

State MgRoadMapStageController::GetSolvedState() const {
    State state{.RowsState = List<bool>(_rowsCount), .ColsState = List<bool>(_columnsCount)};
    for (const int row : _targetRemoveRows) state.RowsState[row] = true;
    for (const int column : _targetRemoveCols) state.ColsState[column] = true;
    return state;
}

bool MgRoadMapStageController::CheckWin() {
    const State solved = GetSolvedState();
    return _state.RowsState == solved.RowsState && _state.ColsState == solved.ColsState;
}

bool MgRoadMapStageController::IsLost() {
    return !CheckWin() && Rows().Shown().size() == 2 && Columns().Shown().size() == 2;
}

void MgRoadMapStageController::UpdateState(const State& state) {
    Appear(_tilesRoot);
    _failure.Kill();
    for (int row = 0; row < _rowsCount; ++row)
        for (int column = 0; column < _columnsCount; ++column)
            TileAt(column, row).Object().SetActive(!state.ColsState[column] && !state.RowsState[row]);
    LayOut();
    SetHandlers();
    ShowSelection();
}

// The rest of the map lies in the middle, without a gap.
void MgRoadMapStageController::LayOut() {
    const List<int> columns = Columns().Shown(), rows = Rows().Shown();
    Vec2 size;
    for (const int column : columns) size.x += TileAt(column, 0).Size().x;
    for (const int row : rows) size.y += TileAt(0, row).Size().y;
    float y = size.y / 2;
    for (const int row : rows) {
        const float height = TileAt(0, row).Size().y;
        float x = -size.x / 2;
        for (const int column : columns) {
            UiRect& tile = TileAt(column, row);
            tile.Object().SetParent(_tilesRoot.Get());
            tile.Object().SetLocalPosition(Vec2{x + tile.Size().x / 2, y - height / 2});
            x += tile.Size().x;
        }
        y -= height;
    }
}

// The outermost ones go with each pair, since the first and the last line always stay.
void MgRoadMapStageController::SetHandlers() {
    for (const bool isRow : {true, false}) {
        const auto& handlers = isRow ? _rowsHandlers : _colsHandlers;
        const int pairs = (isRow ? Rows() : Columns()).Pairs(), count = static_cast<int>(handlers.size());
        for (int i = 0; i < count; ++i) handlers[i]->Object().SetActive(i >= pairs && count - 1 - i >= pairs);
    }
}

// ---- play

// What a press would fold, and a mark in place of the pointer that tells which way.
void MgRoadMapStageController::ShowSelection() {
    const bool isShown = _hovered && _hovered->Object().IsActive() && IsUnderWay() && !CheckWin();
    ShowMarks(isShown);
    if (!isShown) return;
    const auto columns = static_cast<float>(Columns().Shown().size()), rows = static_cast<float>(Rows().Shown().size());
    if (_selectorRect) {
        _selectorRect->SetSize(_tileSize * (_isRowHovered ? Vec2{columns, 2} : Vec2{2, rows}));
        _selectorRect->Object().SetPosition(_hovered->Object().Position());
    }
    if (!_selectorCursor) return;
    _selectorCursor->SetLocalAngle(_isRowHovered ? 90 : 0);
    if (!_following.IsRunning()) _following = StartRoutine(FollowPointer());
}

void MgRoadMapStageController::ShowMarks(bool isShown) {
    if (_selectorRect) _selectorRect->Object().SetActive(isShown);
    if (_selectorCursor) _selectorCursor->SetActive(isShown);
    if (!isShown) _following.Stop();
}

Routine MgRoadMapStageController::FollowPointer() {
    for (const HiddenPointer hidden;; co_await NextFrame()) _selectorCursor->SetPosition(Input::Get().Position());
}

void MgRoadMapStageController::Click(int handler, bool isRow) {
    if (IsActiveStage()) Play(Fold(handler - (isRow ? Rows() : Columns()).Pairs() + 1, isRow));
}

// Both sides slide over the two lines between them.
Routine MgRoadMapStageController::Fold(int first, bool isRow) {
    const List<int> shown = (isRow ? Rows() : Columns()).Shown();
    const int a = shown[first], b = shown[first + 1];
    for (const auto& root : {_backgroundRoot, _moveFirstRoot, _moveSecondRoot})
        Appear(root)->SetPosition(_tilesRoot->Position());
    for (int i = 0; i < static_cast<int>(_tiles.size()); ++i) {
        const int line = isRow ? i / _columnsCount : i % _columnsCount;
        const auto& root = line < a ? _moveFirstRoot : line > b ? _moveSecondRoot : _backgroundRoot;
        if (_tiles[i]->Object().IsActive()) _tiles[i]->Object().SetParent(root.Get());
    }
    PlayIfSet(_foldSFX);
    ShowMarks(false);
    List<bool>& folded = isRow ? _state.RowsState : _state.ColsState;
    folded[a] = folded[b] = true;
    RaiseStateUpdateEvent();

    const Vec3 way = isRow ? Vec3{0, -_tileSize.y, 0} : Vec3{_tileSize.x, 0, 0};
    Tween::MoveLocal(_moveFirstRoot, way, _tilesMoveDuration).Relative().TiedTo(Object());
    co_await Tween::MoveLocal(_moveSecondRoot, way * -1, _tilesMoveDuration).Relative().TiedTo(Object());
    UpdateState(_state);
}

// ---- the end

void MgRoadMapStageController::Judge() {
    if (CheckWin())
        Complete();
    else if (IsLost())
        FailAgain();
}

Routine MgRoadMapStageController::Lose() {
    const InputLock::Token lock = InputLock::Get().Take(&_failure);
    _failure.Run(_failTasks, [] {});
    co_await Until([this] { return !_failure.IsActive(); });
    if (_animation) {
        const bool hasWaited = !_animation->Object().IsActive();
        co_await PlayClip(_animFailClipName);
        if (hasWaited) _animation->Object().SetActive(false);  // until the next end
    }
    OnStageFailed();
}

Routine MgRoadMapStageController::Farewell() {
    ShowSelection();
    PlayIfSet(_winSFX);
    if (_animation) co_await PlayClip(_animWinClipName);
}

Routine MgRoadMapStageController::PlayClip(std::string name) {
    Appear(_animation)->PlayClip(name);
    co_await Until([this] { return !_animation->IsPlaying(); });
}

}  // namespace MG::RoadMap

REGISTER_COMPONENT(MG::RoadMap::MgRoadMapStageController);
REGISTER_COMPONENT(MG::RoadMap::MgRoadMapController);
REGISTER_COMPONENT(MG::RoadMap::MgRoadManager);
