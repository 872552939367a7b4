#include "minigames/long_bather/long_bather.h"

#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"

// ---- the state

void MgVideoStage::Init() {
    const int columns = static_cast<int>(_startColumns.size()), rows = static_cast<int>(_startRows.size());
    const Vec2 part{1.0f / static_cast<float>(columns), 1.0f / static_cast<float>(rows)};
    _setPiecePrefab->Object().SetActive(false);
    for (int i = 0; i < columns * rows; ++i) {
        MgVideoPiece& piece = Instantiate(*_setPiecePrefab, _setPiecePrefab->Object().Parent());
        const Vec2 corner = part * Vec2{static_cast<float>(i % columns), static_cast<float>(i / columns)};
        piece.Object().Need<RawImage>().SetUvRect({corner, corner + part});
        piece.Object().SetName("piece_" + std::to_string(i + 1));
        piece.Object().SetActive(true);
        piece.OnPress.Add(this, &MgVideoStage::OnPress);
        _pieces.push_back(piece);
    }
}

bool MgVideoStage::IsValid(const State& state) const {
    return IsArrangement(state.Columns) && IsArrangement(state.Rows);
}

MgVideoState MgVideoStage::GetSolvedState() const {
    return {.Columns = InOrder(_startColumns.size()), .Rows = InOrder(_startRows.size())};
}

bool MgVideoStage::CheckWin() {
    const State solved = GetSolvedState();
    return _state.Columns == solved.Columns && _state.Rows == solved.Rows;
}

Vec2 MgVideoStage::PlaceOf(int piece, const State& state) const {
    const int columns = static_cast<int>(state.Columns.size()), rows = static_cast<int>(state.Rows.size());
    const auto column = static_cast<float>(state.Columns[piece % columns]);
    const auto row = static_cast<float>(state.Rows[piece / columns]);
    return Vec2{column - static_cast<float>(columns - 1) / 2, static_cast<float>(rows - 1) / 2 - row} * _pieceSize;
}

void MgVideoStage::UpdateState(const State& state) {
    _carried = Carried::None;
    for (const auto& selection : {_columnSelection, _rowSelection}) selection->SetActive(false);
    for (int i = 0; i < static_cast<int>(_pieces.size()); ++i) {
        Tween::KillAllOf(_pieces[i]->Object());
        _pieces[i]->Object().SetLocalPosition(PlaceOf(i, state));
    }
}

std::optional<Routine> MgVideoStage::JourneyTo(const State& state) { return Travel(state); }

Routine MgVideoStage::Travel(State state) {
    Tween way;
    for (int i = 0; i < static_cast<int>(_pieces.size()); ++i)
        way = Tween::MoveLocal(_pieces[i]->Object(), PlaceOf(i, state), 0.5f).TiedTo(Object());
    co_await way;
}

// ---- play

void MgVideoStage::OnPress(MgVideoPiece& piece) {
    if (!IsActiveStage()) return;
    _setPosition = Input::Get().Position();
    PlayIfSet(_selectSound);
    Hold(IndexOf(_pieces, &piece));
}

// Column or row is chosen once, by the way that the hand takes first.
void MgVideoStage::Begin(int piece, Vec2 way) {
    if (way.Length() < _minMoveDelta || std::abs(way.x) == std::abs(way.y)) return;
    const bool isColumn = std::abs(way.x) > std::abs(way.y);
    _carried = isColumn ? Carried::Column : Carried::Row;
    const int columns = static_cast<int>(_startColumns.size());
    for (int i = 0; i < static_cast<int>(_pieces.size()); ++i)
        if (isColumn ? i % columns == piece % columns : i / columns == piece / columns) {
            Tween::KillAllOf(_pieces[i]->Object());
            _pieces[i]->Object().SetAsLastSibling();
        }
    SceneObject& selection = isColumn ? *_columnSelection : *_rowSelection;
    selection.SetAsLastSibling();
    selection.SetActive(true);
}

void MgVideoStage::Follow(int piece, Vec2 pointer) {
    if (_carried == Carried::None) Begin(piece, pointer - _setPosition);
    if (_carried == Carried::None) return;
    const bool isColumn = _carried == Carried::Column;
    const int columns = static_cast<int>(_startColumns.size());
    const int count = isColumn ? columns : static_cast<int>(_startRows.size());
    const float size = isColumn ? _pieceSize.x : _pieceSize.y, end = size * static_cast<float>(count - 1) / 2;
    const Vec2 hand = _pieces[piece]->Object().Parent()->ToWorld().InversePoint(pointer);
    const float at = std::clamp(isColumn ? hand.x : hand.y, -end, end);

    for (int i = 0; i < static_cast<int>(_pieces.size()); ++i) {
        if (isColumn ? i % columns != piece % columns : i / columns != piece / columns) continue;
        SceneObject& carried = _pieces[i]->Object();
        const Vec2 place = carried.LocalPosition();
        carried.SetLocalPosition(isColumn ? Vec2{at, place.y} : Vec2{place.x, at});
    }
    (isColumn ? _columnSelection : _rowSelection)->SetLocalPosition(isColumn ? Vec2{at, 0} : Vec2{0, at});
    Move(piece, static_cast<int>(std::lround(((isColumn ? at : -at) + end) / size)));
}

// Those that it passes step into the gap.
void MgVideoStage::Move(int piece, int place) {
    const bool isColumn = _carried == Carried::Column;
    const int columns = static_cast<int>(_startColumns.size()), line = isColumn ? piece % columns : piece / columns;
    std::vector<int>& places = isColumn ? _state.Columns : _state.Rows;
    const int before = places[line];
    if (place == before) return;
    _swaps.Play(_swapSounds);
    for (int& other : places) {
        if (other > before && other <= place)
            --other;
        else if (other < before && other >= place)
            ++other;
    }
    places[line] = place;
    for (int i = 0; i < static_cast<int>(_pieces.size()); ++i)
        if ((isColumn ? i % columns : i / columns) != line)
            Tween::MoveLocal(_pieces[i]->Object(), PlaceOf(i, _state), _pieceMovementSpeed).TiedTo(Object());
}

Routine MgVideoStage::LetGo(int) {
    PlayIfSet(_deselectSound);
    _carried = Carried::None;
    for (const auto& selection : {_columnSelection, _rowSelection}) selection->SetActive(false);
    RaiseStateUpdateEvent();
    for (int i = 0; i < static_cast<int>(_pieces.size()); ++i)
        Tween::MoveLocal(_pieces[i]->Object(), PlaceOf(i, _state), 0.5f).TiedTo(Object());
    co_return;  // quick hands take the next one meanwhile
}

REGISTER_COMPONENT(MgVideoPiece);
REGISTER_COMPONENT(MgVideoStage);
