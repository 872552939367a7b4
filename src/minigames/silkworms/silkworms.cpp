#include "minigames/silkworms/silkworms.h"

#include "core/own_size.h"
#include "engine/base/report.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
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

void MgGastrapTile::Stretch(float size) {
    if (size == _stretched) return;
    _stretched = size;
    Tween::Scale(Object(), OwnSize(Object()) * size, 0.15f).Ease(Ease::BackOut);
}

// A finger or the pointer is to hide nothing of it.
Vec2 MgGastrapDragObject::FromPointer() const {
    if (_grip) return Object().Position() - _grip->Position();
    const auto* rect = Object().Get<UiRect>();
    const Box box = rect ? rect->WorldBox() : Object().Need<SpriteRenderer>().Bounds();
    const Vec2 pointer{1.25f, -0.25f};  // seen from its lower left, wherever its own place in it is
    return Vec2(Object().Position()) - box.min - pointer * box.Size();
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
    Appear(_board);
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
        Rest(*piece);
        Tween::Scale(piece->Object(), OwnSize(piece->Object()), 0);
        Tween::Tint(OwnPicture(piece->Object()), _dragableDefaultColor, 0);
    }
    ShowAim(nullptr);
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

Vec2 MgGastrapStage::PlaceOver(Cell cell, const MgGastrapDragObject& piece) const {
    const Vec2 shift = _board->TileShift();
    const Vec2 middle{(static_cast<float>(cell.column) + 0.5f) * shift.x,
                      -(static_cast<float>(cell.row) + 0.5f) * shift.y};
    return _board->Object().ToWorld().Point(middle) + Vec2(piece.Object().Position()) - piece.Pivot();
}

// What it would cover if it were let go now.
void MgGastrapStage::ShowAim(const MgGastrapDragObject* carried) const {
    const std::optional<Cell> cell = carried ? CellUnder(*carried) : std::nullopt;
    const bool fits = cell && IsZoneAvailableToDrop(*carried, *cell);
    for (const auto& tile : _board->Tiles())
        tile->Stretch(fits && carried->CoversAt(tile->X - cell->column, tile->Y - cell->row) ? _stretching : 1);
    for (const auto& piece : _dragables) {
        if (!piece->Shade()) continue;
        SceneObject& shade = ObjectWith(*piece->Shade());
        shade.SetActive(piece.Get() == carried && cell && IsOnBoard(*piece, *cell));
        if (!shade.IsActive()) continue;
        shade.SetPosition(PlaceOver(*cell, *piece));
        piece->Shade()->SetColor(fits ? _dragableCorrectColor : _dragableWrongColor);
    }
}

void MgGastrapStage::OnUpdate() {
    for (const auto& piece : _dragables)
        if (BaseDragNDrop::IsDragging(*piece)) ShowAim(piece.Get());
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
    auto& taken = static_cast<MgGastrapDragObject&>(piece);
    if (taken.HasGrip() && !Input::Get().IsTouch())
        BaseDragNDrop::HoldWhereTaken();
    else
        BaseDragNDrop::HoldAside(taken.FromPointer(), DURATION);
    piece.Lift();
    taken.ShowShadow(false);
    PlayIfSet(_startDragDotAudio);
}

void MgGastrapStage::Drop(SlotPiece& dropped) {
    auto& piece = static_cast<MgGastrapDragObject&>(dropped);
    const std::optional<Cell> cell = CellUnder(piece);
    const bool covers = cell && IsZoneAvailableToDrop(piece, *cell);
    ShowAim(nullptr);
    if (covers) {
        DeleteTiles(piece, *cell);
        RaiseStateUpdateEvent();
    }
    PlayIfSet(covers ? _coverAudio : _missAudio);
    if (covers && _isEaten) return Play(BeEaten(piece, *cell));
    if (covers || !cell || IsOnBoard(piece, *cell))
        BlinkWithColor(piece, covers ? _dragableCorrectColor : _dragableWrongColor);
    Play(MoveDraggableToStart(piece));
}

void MgGastrapStage::DeleteTiles(const MgGastrapDragObject& piece, Cell cell) {
    for (const auto& tile : _board->Tiles()) {
        if (piece.CoversAt(tile->X - cell.column, tile->Y - cell.row)) _state.Map[tile->X][tile->Y] = false;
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
    Rest(piece);
    if (IsLost()) co_await Lose();
}

Routine MgGastrapStage::BeEaten(MgGastrapDragObject& piece, Cell cell) {
    const Ref<Tintable> picture = OwnPicture(piece.Object());
    Tween::Move(piece.Object(), PlaceOver(cell, piece), 0.1f).TiedTo(Object());
    co_await Tween::Tint(picture, _dragableCorrectColor.WithAlpha(0), 2 * DURATION).Ease(Ease::QuadIn).TiedTo(Object());
    Rest(piece);
    if (CheckWin()) co_return;
    const Vec3 size = OwnSize(piece.Object());
    piece.Object().SetLocalScale(size * 0.2f);
    picture->SetColor(_dragableDefaultColor);
    co_await Tween::Scale(piece.Object(), size, _dragableReturnTime).Ease(Ease::BackOut).TiedTo(Object());
    if (IsLost()) co_await Lose();
}

void MgGastrapStage::Rest(MgGastrapDragObject& piece) {
    piece.LieAtHome();
    piece.ShowShadow(true);
}

Routine MgGastrapStage::Lose() {
    for (const auto& tile : _board->Tiles())
        if (_state.Map[tile->X][tile->Y]) tile->Stretch(_stretching);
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
