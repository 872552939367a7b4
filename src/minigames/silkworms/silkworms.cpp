#include "minigames/silkworms/silkworms.h"

#include "engine/base/report.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/ui_rect.h"
#include "kits/pictures.h"

#include <algorithm>
#include <sstream>

// ---- board and pieces

void MgGastrapTile::Show(const std::optional<Color>& color, bool isCovered, float seconds) {
    const Ref<Tintable> picture = OwnPicture(Object());
    if (!_ownColor) _ownColor = picture->GetColor();
    const float alpha = isCovered ? 0 : _ownColor->a > 0 ? _ownColor->a : 1;  // it may have waited unseen
    Tween::Tint(picture, color.value_or(_ownColor->WithAlpha(alpha)), seconds).TiedTo(Object());
    if (_covered) FadeLight(_covered, isCovered, seconds).TiedTo(Object());
}

Vec2 MgGastrapBoard::TileShift() const {
    return _tiles.empty() ? Vec2{1, 1} : SizeOf(_tiles.front()->Object()) + _offset;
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

void MgGastrapStage::UpdateState(const State&) {
    PutBack();
    ShowTiles(0);
}

void MgGastrapStage::ShowTiles(float seconds) const {
    for (const auto& tile : _board->Tiles()) {
        const bool isOpen = _state.Map[tile->X][tile->Y];
        tile->Show(isOpen ? _tileActiveColor : _tileInactiveColor, !isOpen, seconds);
    }
}

void MgGastrapStage::PutBack() {
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    for (const auto& piece : _dragables) {
        piece->LieAtHome();
        piece->ShowShadow(true);
        Tween::Tint(OwnPicture(piece->Object()), _dragableDefaultColor, 0);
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
    const Vec2 cells = CellsTo(piece);
    if (IsMissTile(cells.x) || IsMissTile(cells.y)) return {};
    return Cell{static_cast<int>(std::nearbyint(cells.x)), static_cast<int>(std::nearbyint(cells.y))};
}

Vec2 MgGastrapStage::CellsTo(const MgGastrapDragObject& piece) const {
    const Vec2 place = _board->Object().ToWorld().InversePoint(piece.Pivot()), shift = _board->TileShift();
    return {place.x / shift.x - 0.5f, -place.y / shift.y - 0.5f};
}

void MgGastrapStage::OnUpdate() {
    if (!_isLog) return;
    for (const auto& piece : _dragables) {
        if (!BaseDragNDrop::IsDragging(*piece)) continue;
        const Vec2 cells = CellsTo(*piece);
        std::ostringstream text;
        text << "X: " << BesideMiddle(cells.x) << " -> " << !IsMissTile(cells.x) << ", Y: " << BesideMiddle(cells.y)
             << " -> " << !IsMissTile(cells.y);
        Report::Note(text.str());
    }
}

// ---- play

void MgGastrapStage::Take(SlotPiece& piece) {
    if (!IsActiveStage() || !BaseDragNDrop::StartDrag(piece)) return;
    const auto* rect = piece.Object().Get<UiRect>();
    const Box box = rect ? rect->WorldBox() : piece.Object().Need<SpriteRenderer>().Bounds();
    const Vec2 pointer{1.25f, -0.25f};  // seen from its lower left, wherever its own place in it is
    BaseDragNDrop::HoldAside(Vec2(piece.Object().Position()) - box.min - pointer * box.Size(), DURATION);
    piece.Lift();
    static_cast<MgGastrapDragObject&>(piece).ShowShadow(false);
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
    if (covers || !cell || IsOnBoard(piece, *cell))
        BlinkWithColor(piece, covers ? _dragableCorrectColor : _dragableWrongColor);
    PlayIfSet(covers ? _coverAudio : _missAudio);
    Play(MoveDraggableToStart(piece));
}

void MgGastrapStage::DeleteTiles(const MgGastrapDragObject& piece, Cell cell) {
    for (const auto& tile : _board->Tiles()) {
        const int i = tile->X - cell.column, j = tile->Y - cell.row;
        if (i < 0 || j < 0 || i >= piece.ColumnsCount() || j >= piece.RowsCount() || !piece.Covers(i, j)) continue;
        _state.Map[tile->X][tile->Y] = false;
    }
    ShowTiles(DURATION);
}

void MgGastrapStage::BlinkWithColor(MgGastrapDragObject& piece, const Color& color) {
    const Ref<Tintable> picture = OwnPicture(piece.Object());
    Sequence()
        .Append(Tween::Tint(picture, color, DURATION))
        .Append(Tween::Tint(picture, _dragableDefaultColor, DURATION))
        .TiedTo(Object());
}

Routine MgGastrapStage::MoveDraggableToStart(MgGastrapDragObject& piece) {
    piece.Lay();
    co_await SendTo(piece.Object(), piece.Home(), _dragableReturnTime);
    piece.LieAtHome();
    piece.ShowShadow(true);
    if (IsLost()) co_await Lose();
}

Routine MgGastrapStage::Lose() {
    co_await RunSteps(_failSteps);
    OnStageFailed();
}

// ---- its end

Routine MgGastrapStage::Skip(bool) {
    _state = GetSolvedState();
    RaiseStateUpdateEvent();
    ShowTiles(DURATION);
    co_await Seconds(DURATION);
    CompleteIfWon();
}

Routine MgGastrapStage::Farewell() { co_await Tween::Fade(CanvasGroup::Of(Object()), 0, DURATION).TiedTo(Object()); }

REGISTER_COMPONENT(MgGastrapTile);
REGISTER_COMPONENT(MgGastrapEmptyTile);
REGISTER_COMPONENT(MgGastrapBoard);
REGISTER_COMPONENT(MgGastrapDragObject);
REGISTER_COMPONENT(MgGastrapStage);
