#include "minigames/way_to_bath/way_to_bath.h"

#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"

#include <algorithm>

namespace MG::RoadMap {

// ---- the state

std::vector<int> MgRoadMapStageController::Lines::Shown() const {
    std::vector<int> shown;
    for (int i = 0; i < static_cast<int>(folded.size()); ++i)
        if (!folded[i]) shown.push_back(i);
    return shown;
}

void MgRoadMapStageController::Init() {
    const Vec2 part{1.0f / static_cast<float>(_columnsCount), 1.0f / static_cast<float>(_rowsCount)};
    _tile->Object().SetActive(false);
    for (int i = 0; i < _columnsCount * _rowsCount; ++i) {
        RawImage& tile = Instantiate(*_tile, _tile->Object().Parent());
        const Vec2 corner = part * Vec2{static_cast<float>(i % _columnsCount), static_cast<float>(i / _columnsCount)};
        tile.SetUvRect({corner, corner + part});
        tile.Object().SetName("tile_" + std::to_string(i + 1));
        _tiles.push_back(tile);
    }
    for (const bool isRow : {true, false}) {
        const auto& handlers = isRow ? _rowsHandlers : _colsHandlers;
        Keep(_hears, TellNumbers(handlers, &PointerEventsHandler::OnMouseEnter, [this, isRow, &handlers](int handler) {
                 _hovered = handlers[handler];
                 _isRowHovered = isRow;
                 if (IsActiveStage()) ShowPair();
             }));
        Keep(_hears, TellNumbers(handlers, &PointerEventsHandler::OnMouseExit, [this](int) {
                 _hovered = nullptr;
                 ShowPair();
             }));
        Keep(_hears, TellNumbers(handlers, &PointerEventsHandler::OnMouseClick,
                                 [this, isRow](int handler) { Click(handler, isRow); }));
    }
}

State MgRoadMapStageController::GetDefaultState() {
    return {.RowsState = std::vector<bool>(_rowsCount), .ColsState = std::vector<bool>(_columnsCount)};
}

State MgRoadMapStageController::GetSolvedState() const {
    State state{.RowsState = std::vector<bool>(_rowsCount), .ColsState = std::vector<bool>(_columnsCount)};
    for (const int row : _targetRemoveRows) state.RowsState[row] = true;
    for (const int column : _targetRemoveCols) state.ColsState[column] = true;
    return state;
}

bool MgRoadMapStageController::CheckWin() {
    const State solved = GetSolvedState();
    return _state.RowsState == solved.RowsState && _state.ColsState == solved.ColsState;
}

// The first and the last line always stay.
bool MgRoadMapStageController::Lines::CanFold(int first) const {
    const std::vector<int> shown = Shown();
    const auto isStiff = [&](int line) { return std::ranges::count(stiff, shown[line]) > 0; };
    return first >= 1 && first + 2 < static_cast<int>(shown.size()) && !isStiff(first) && !isStiff(first + 1);
}

bool MgRoadMapStageController::Lines::CanFoldAny() const {
    for (int first = 1; first < static_cast<int>(folded.size()); ++first)
        if (CanFold(first)) return true;
    return false;
}

bool MgRoadMapStageController::IsLost() { return !CheckWin() && !Rows().CanFoldAny() && !Columns().CanFoldAny(); }

// The rest of the map lies in the middle of the table.
Vec2 MgRoadMapStageController::PlaceOf(int column, int row) const {
    const std::vector<int> columns = Columns().Shown(), rows = Rows().Shown();
    const auto before = [](const std::vector<int>& shown, int line) {
        const auto place = std::ranges::lower_bound(shown, line) - shown.begin();
        return static_cast<float>(place) - static_cast<float>(shown.size() - 1) / 2;
    };
    return Vec2{before(columns, column), -before(rows, row)} * _tileSize;
}

void MgRoadMapStageController::UpdateState(const State& state) {
    _selectorRect->Object().SetActive(false);
    _failure.Kill();
    for (int i = 0; i < static_cast<int>(_tiles.size()); ++i) {
        const int column = i % _columnsCount, row = i / _columnsCount;
        SceneObject& tile = _tiles[i]->Object();
        Tween::KillAllOf(tile);
        tile.SetActive(!state.ColsState[column] && !state.RowsState[row]);
        tile.SetLocalPosition(PlaceOf(column, row));
        tile.SetLocalScale({1, 1, 1});
    }
    SetHandlers();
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

// What a press would fold, under the pointer.
void MgRoadMapStageController::ShowPair() {
    _selectorRect->Object().SetActive(_hovered && _hovered->Object().IsActive());
    if (!_hovered) return;
    const auto columns = static_cast<float>(Columns().Shown().size()), rows = static_cast<float>(Rows().Shown().size());
    _selectorRect->SetSize(_tileSize * (_isRowHovered ? Vec2{columns, 2} : Vec2{2, rows}));
    const Vec2 place = _hovered->Object().LocalPosition(), middle = _tile->Object().Parent()->LocalPosition();
    _selectorRect->Object().SetLocalPosition(_isRowHovered ? Vec2{middle.x, place.y} : Vec2{place.x, middle.y});
}

void MgRoadMapStageController::Click(int handler, bool isRow) {
    if (!IsActiveStage()) return;
    const Lines lines = isRow ? Rows() : Columns();
    const int first = handler - lines.Pairs() + 1;
    Play(lines.CanFold(first) ? Fold(first, isRow) : Refuse(first, isRow));
}

// Paper can be folded, a bathtub can't: the crease springs open again.
Routine MgRoadMapStageController::Refuse(int first, bool isRow) {
    const std::vector<int> shown = (isRow ? Rows() : Columns()).Shown();
    PlayIfSet(_stiffSFX);
    Tween spring;
    for (int i = 0; i < static_cast<int>(_tiles.size()); ++i) {
        const int line = isRow ? i / _columnsCount : i % _columnsCount;
        if (!_tiles[i]->Object().IsActive() || (line != shown[first] && line != shown[first + 1])) continue;
        const Vec3 narrower = isRow ? Vec3{0, -0.35f, 0} : Vec3{-0.35f, 0, 0};
        spring = Tween::PunchScale(_tiles[i]->Object(), narrower, 0.45f).TiedTo(Object());
    }
    co_await spring;
}

Routine MgRoadMapStageController::Fold(int first, bool isRow) {
    const std::vector<int> shown = (isRow ? Rows() : Columns()).Shown();
    const int a = shown[first], b = shown[first + 1];
    std::vector<bool>& folded = isRow ? _state.RowsState : _state.ColsState;
    PlayIfSet(_foldSFX);
    _selectorRect->Object().SetActive(false);
    folded[a] = folded[b] = true;
    RaiseStateUpdateEvent();

    Tween way;
    for (int i = 0; i < static_cast<int>(_tiles.size()); ++i) {
        SceneObject& tile = _tiles[i]->Object();
        if (!tile.IsActive()) continue;
        const int column = i % _columnsCount, row = i / _columnsCount, line = isRow ? row : column;
        constexpr float TilesMoveDuration = 0.35f;
        Vec2 place = PlaceOf(column, row);
        if (line == a || line == b) {  // it shrinks to the crease
            place = isRow ? Vec2{place.x, PlaceOf(column, b).y + _tileSize.y / 2}
                          : Vec2{PlaceOf(b, row).x - _tileSize.x / 2, place.y};
            tile.SetAsFirstSibling();
            Tween::Scale(tile, isRow ? Vec3{1, 0, 1} : Vec3{0, 1, 1}, TilesMoveDuration).TiedTo(Object());
        }
        way = Tween::MoveLocal(tile, place, TilesMoveDuration).TiedTo(Object());
    }
    co_await way;
    UpdateState(_state);
    if (!IsLost()) {
        if (!CheckWin()) ShowPair();
        co_return;
    }
    bool hasEnded = false;
    _failure.Run(_failTasks, [&hasEnded] { hasEnded = true; });
    co_await Until([&hasEnded] { return hasEnded; });
}

}  // namespace MG::RoadMap

REGISTER_COMPONENT(MG::RoadMap::MgRoadMapStageController);
