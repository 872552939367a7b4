#include "minigames/silkworms/silkworms.h"

#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "scenes/actions/executor.h"

#include <algorithm>
#include <cmath>

// ---- board and pieces

void MgGastrapTile::Show(bool isCovered, float seconds) const {
    Tween::Fade(Object().Get<Image>(), isCovered ? 0 : 1, seconds).TiedTo(Object());
    if (_covered) Tween::Fade(_covered, isCovered ? 1 : 0, seconds).TiedTo(Object());
}

// ---- the state

void MgGastrapStage::Init() {
    for (const auto& piece : _dragables) piece->SetStage(*this);
}

MgGastrapState MgGastrapStage::GetDefaultState() {
    State state = GetSolvedState();
    for (const auto& tile : _board->Tiles()) state.Map[tile->X][tile->Y] = true;
    return state;
}

MgGastrapState MgGastrapStage::GetSolvedState() const {
    return {{}, {static_cast<std::size_t>(_board->ColumnsCount()), std::vector<bool>(_board->RowsCount())}};
}

void MgGastrapStage::UpdateState(const State& state) {
    PutBack();
    for (const auto& tile : _board->Tiles()) tile->Show(!state.Map[tile->X][tile->Y], 0);
}

void MgGastrapStage::PutBack() {
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    for (const auto& piece : _dragables) {
        piece->Lay();
        PutOn(piece->Object(), piece->Home());
        piece->Object().SetLocalScale(Vec3{1, 1, 1});
        piece->Object().Need<Image>().SetColor({});
    }
}

bool MgGastrapStage::CheckWin() {
    return !_state.Map.empty() && !_state.Map.front().empty() &&
           std::ranges::all_of(_state.Map, [](const auto& column) { return std::ranges::count(column, true) == 0; });
}

// ---- where a piece fits

bool MgGastrapStage::IsOnBoard(const MgGastrapDragObject& piece, Cell cell) const {
    return cell.column >= 0 && cell.column <= _board->ColumnsCount() - piece.ColumnsCount() && cell.row >= 0 &&
           cell.row <= _board->RowsCount() - piece.RowsCount();
}

bool MgGastrapStage::IsZoneAvailableToDrop(const MgGastrapDragObject& piece, Cell cell) const {
    if (!IsOnBoard(piece, cell)) return false;
    for (int i = 0; i < piece.ColumnsCount(); ++i)
        for (int j = 0; j < piece.RowsCount(); ++j)
            if (piece.Covers(i, j) && !_state.Map[cell.column + i][cell.row + j]) return false;
    return true;
}

bool MgGastrapStage::CheckFail() const {
    for (const auto& piece : _dragables)
        for (int column = 0; column < _board->ColumnsCount(); ++column)
            for (int row = 0; row < _board->RowsCount(); ++row)
                if (IsZoneAvailableToDrop(*piece, {column, row})) return false;
    return true;
}

std::optional<MgGastrapStage::Cell> MgGastrapStage::CellUnder(const MgGastrapDragObject& piece) const {
    const Vec2 corner = _board->Object().Position(), place = piece.Pivot(), shift = _board->TileShift();
    const float u = (place.x - corner.x) / shift.x - 0.5f, v = (corner.y - place.y) / shift.y - 0.5f;
    const float column = std::nearbyint(u), row = std::nearbyint(v);
    if (std::max(std::abs(u - column), std::abs(v - row)) > _availableTileMissCoefficient) return {};
    return Cell{static_cast<int>(column), static_cast<int>(row)};
}

// ---- play

void MgGastrapStage::Take(SlotPiece& piece) {
    if (!IsActiveStage() || !BaseDragNDrop::StartDrag(piece)) return;
    constexpr float AboveFinger = 60;
    if (Input::Get().IsTouch()) BaseDragNDrop::HoldAside({0, piece.Object().Need<UiRect>().Size().y / 2 + AboveFinger});
    piece.Lift();
    PlayIfSet(_startDragDotAudio);
}

void MgGastrapStage::Drop(SlotPiece& dropped) {
    auto& piece = static_cast<MgGastrapDragObject&>(dropped);
    const std::optional<Cell> cell = CellUnder(piece);
    const bool covers = cell && IsZoneAvailableToDrop(piece, *cell);
    if (covers) {
        DeleteTiles(piece, *cell);
        RaiseStateUpdateEvent();
    }
    if (cell && !covers && IsOnBoard(piece, *cell))
        Play(Refuse(piece));
    else
        Play(MoveDraggableToStart(piece, covers));
}

void MgGastrapStage::DeleteTiles(const MgGastrapDragObject& piece, Cell cell) {
    for (const auto& tile : _board->Tiles()) {
        const int i = tile->X - cell.column, j = tile->Y - cell.row;
        if (i < 0 || j < 0 || i >= piece.ColumnsCount() || j >= piece.RowsCount() || !piece.Covers(i, j)) continue;
        _state.Map[tile->X][tile->Y] = false;
        tile->Show(true, DURATION);
    }
}

Routine MgGastrapStage::Refuse(MgGastrapDragObject& piece) {
    constexpr Color Wrong{1, 0.45f, 0.35f, 1};
    const Ref<Image> picture = piece.Object().Get<Image>();
    co_await Tween::Tint(picture, Wrong, DURATION / 2).TiedTo(Object());
    Tween::Tint(picture, Color{}, DURATION).TiedTo(Object());
    co_await MoveDraggableToStart(piece, false);
}

// It grows again at home.
Routine MgGastrapStage::MoveDraggableToStart(MgGastrapDragObject& piece, bool hasCovered) {
    PlayIfSet(hasCovered ? _coverAudio : _missAudio);
    piece.Lay();
    if (hasCovered) {
        co_await Tween::Scale(piece.Object(), 0, DURATION).TiedTo(Object());
        PutOn(piece.Object(), piece.Home());
        co_await Tween::Scale(piece.Object(), 1, DURATION).TiedTo(Object());
    } else {
        co_await SendTo(piece.Object(), piece.Home(), _dragableReturnTime);
    }
    if (!IsLost()) co_return;
    if (!_failSteps.empty()) co_await Executor::Execute(_failSteps, Object());
    OnStageFailed();
}

REGISTER_COMPONENT(MgGastrapTile);
REGISTER_COMPONENT(MgGastrapBoard);
REGISTER_COMPONENT(MgGastrapDragObject);
REGISTER_COMPONENT(MgGastrapStage);
