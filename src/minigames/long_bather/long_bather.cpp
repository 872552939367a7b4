#include "minigames/long_bather/long_bather.h"

#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "engine/ui/raw_image.h"
#include "kits/acting.h"
#include "kits/close_up.h"
#include "kits/pictures.h"

#include <algorithm>

void MgVideoPiece::SetCarried(bool isCarried) {
    _onTop.reset();
    if (isCarried) _onTop.emplace(Object());
}

// ---- the grid

void MgVideoPieceManager::Init() {
    const Affine world = AuthoredWorld(Object());
    for (const Vec3& point : _rowPoints) _rows.push_back(Object().ToWorld().InversePoint(world.Point(point)).y);
    for (const Vec3& point : _columnPoints) _columns.push_back(Object().ToWorld().InversePoint(world.Point(point)).x);
    if (VideoPieces.empty()) SpawnPieces();
    for (const auto& pattern : {_rowSelection, _columnSelection}) PutAway(pattern);
    for (const auto& piece : VideoPieces) piece->OnPress.Add(this, &MgVideoPieceManager::OnPress);
}

void MgVideoPieceManager::OnPress(MgVideoPiece& piece) { _mgVideoStage->Press(piece); }

void MgVideoPieceManager::SpawnPieces() {
    const Vec2 first = Object().ToWorld().InversePoint(_spawnTransform->Position());
    const Vec2 part{1.0f / static_cast<float>(_colomnCount), 1.0f / static_cast<float>(_rowCount)};
    for (int row = 0; row < _rowCount; ++row) _rows.push_back(first.y + _sizeYScaler * static_cast<float>(row));
    for (int column = 0; column < _colomnCount; ++column)
        _columns.push_back(first.x + _sizeXScaler * static_cast<float>(column));
    for (int i = 0; i < _colomnCount * _rowCount; ++i) {
        const int column = i % _colomnCount, row = i / _colomnCount;
        MgVideoPiece& piece = Instantiate(*_setPiecePrefab, &Object());
        piece.Object().SetName("piece_" + std::to_string(i + 1));
        piece.CorrectPosition = {column, row};
        piece.InitialPosition = {_startColumns.empty() ? column : _startColumns[column],
                                 _startRows.empty() ? row : _startRows[row]};
        const int fromAbove = _sizeYScaler < 0 ? row : _rowCount - 1 - row;
        const Vec2 corner = part * Vec2{static_cast<float>(column), static_cast<float>(fromAbove)};
        if (auto* picture = piece.Object().Get<RawImage>()) picture->SetUvRect({corner, corner + part});
        piece.Object().SetActive(true);
        VideoPieces.push_back(piece);
    }
    PutAway(_setPiecePrefab);
}

// Whatever parent a piece has, and at its own depth.
Vec3 MgVideoPieceManager::SeenFromParent(const MgVideoPiece& piece, Vec2 point) const {
    const SceneObject* parent = piece.Object().Parent();
    if (parent != &Object()) point = Object().ToWorld().Point(point);
    if (parent && parent != &Object()) point = parent->ToWorld().InversePoint(point);
    return {point, piece.Object().LocalPosition().z};
}

void MgVideoPieceManager::Put(const MgVideoPiece& piece, Vec2 point) const {
    Tween::KillAllOf(piece.Object());
    piece.Object().SetLocalPosition(SeenFromParent(piece, point));
}

Tween MgVideoPieceManager::SendPiece(const MgVideoPiece& piece, MgVideoPiecePosition to, float seconds) const {
    Tween::KillAllOf(piece.Object());
    return Tween::MoveLocal(piece.Object(), SeenFromParent(piece, GetPoint(to)), seconds).TiedTo(Object());
}

MgVideoPiecePosition MgVideoPieceManager::Size() const {
    return {static_cast<int>(_columns.size()), static_cast<int>(_rows.size())};
}

void MgVideoPieceManager::ShowPieces() {
    EndSnap();
    Object().SetActive(true);
    for (const auto& piece : VideoPieces) {
        Appear(piece)->SetCarried(false);
        Put(*piece, GetPoint(piece->CurrentPosition));
    }
}

// Column or row is chosen once, by the way that the hand takes first. The wall may lean.
void MgVideoPieceManager::SetMovePieces(MgVideoPiece& pivot, Vec2 press, Vec2 pointer) {
    const Vec2 way = Object().ToWorld().InversePoint(pointer) - Object().ToWorld().InversePoint(press);
    if ((pointer - press).Length() < _minMoveDelta || std::abs(way.x) == std::abs(way.y)) return;
    const bool isColumn = std::abs(way.x) > std::abs(way.y);
    _selectionState = isColumn ? MgVideoSelectionStates::Column : MgVideoSelectionStates::Row;
    const auto line = isColumn ? &MgVideoPiecePosition::PieceX : &MgVideoPiecePosition::PieceY;
    Vec3 sum;
    for (const auto& piece : VideoPieces) {
        if (piece->CurrentPosition.*line != pivot.CurrentPosition.*line) continue;
        _setPieces.push_back(piece);
        Put(*piece, GetPoint(piece->CurrentPosition));
        piece->SetCarried(true);
        sum += piece->Object().Position();
    }
    pivot.SetCarried(true);  // it carries the mark, which lies over all of them
    const auto& pattern = isColumn ? _columnSelection : _rowSelection;
    if (!pattern) return;
    const Vec3 middle = sum * (1 / static_cast<float>(_setPieces.size()));
    _setSelection = Instantiate(*pattern, &pivot.Object(), middle, Object().Angle());
    ShowIfSet(_setSelection, {}, true);
}

void MgVideoPieceManager::Drag(MgVideoPiece& pivot, Vec2 press, Vec2 pointer) {
    if (_selectionState == MgVideoSelectionStates::None) SetMovePieces(pivot, press, pointer);
    if (_selectionState == MgVideoSelectionStates::None) return;
    const bool isColumn = _selectionState == MgVideoSelectionStates::Column;
    const std::vector<float>& lines = isColumn ? _columns : _rows;
    const Vec2 hand = Object().ToWorld().InversePoint(pointer);
    const auto [least, most] = std::ranges::minmax(lines);
    const float at = std::clamp(isColumn ? hand.x : hand.y, least, most);
    for (const auto& piece : _setPieces) {
        const Vec2 place = GetPoint(piece->CurrentPosition);
        Put(*piece, isColumn ? Vec2{at, place.y} : Vec2{place.x, at});
    }
    const auto nearest = std::ranges::min_element(lines, {}, [at](float line) { return std::abs(line - at); });
    MoveLine(static_cast<int>(nearest - lines.begin()));
}

// Those that it passes step into the gap.
void MgVideoPieceManager::MoveLine(int place) {
    const auto line = _selectionState == MgVideoSelectionStates::Column ? &MgVideoPiecePosition::PieceX
                                                                        : &MgVideoPiecePosition::PieceY;
    const int before = _setPieces.front()->CurrentPosition.*line;
    if (place == before) return;
    if (!_step.IsActive()) _swaps.Play(_swapSounds);
    for (const auto& piece : VideoPieces) {
        int& at = piece->CurrentPosition.*line;
        if (at == before)
            at = place;
        else if (at >= std::min(before, place) && at <= std::max(before, place)) {
            at += place > before ? -1 : 1;
            _step = SendPiece(*piece, piece->CurrentPosition, _pieceMovementSpeed);
        }
    }
}

void MgVideoPieceManager::SnapSelected() {
    for (const auto& piece : _setPieces)
        SendPiece(*piece, piece->CurrentPosition, 0.5f).OnComplete([piece] { piece->SetCarried(false); });
    EndSnap();
}

void MgVideoPieceManager::EndSnap() {
    if (_setSelection) World::Get().Destroy(*_setSelection);
    _selectionState = MgVideoSelectionStates::None;
    _setPieces.clear();
}

// ---- the state

MgVideoState MgVideoStage::StateOf(MgVideoPiecePosition MgVideoPiece::*place) const {
    State state;
    for (const auto& piece : Pieces()) state.Pieces.push_back((*piece).*place);
    return state;
}

List<MgVideoPiecePosition> MgVideoStage::PlacesIn(const State& state) const {
    if (state.Columns.empty()) return state.Pieces;
    List<MgVideoPiecePosition> places;
    for (const auto& piece : Pieces())
        places.push_back({state.Columns[piece->CorrectPosition.PieceX], state.Rows[piece->CorrectPosition.PieceY]});
    return places;
}

// Lines stay whole: pieces that began in one are in one still.
bool MgVideoStage::IsValid(const State& state) const {
    const auto [width, height] = _videoPieceManager->Size();
    if (!state.Columns.empty() || !state.Rows.empty())
        return IsArrangement(state.Columns) && static_cast<int>(state.Columns.size()) == width &&
               IsArrangement(state.Rows) && static_cast<int>(state.Rows.size()) == height;
    List<int> columns(width, -1), rows(height, -1);
    for (std::size_t i = 0; i < Pieces().size(); ++i) {
        const MgVideoPiecePosition from = Pieces()[i]->InitialPosition, to = state.Pieces[i];
        int &column = columns[from.PieceX], &row = rows[from.PieceY];
        if ((column != -1 && column != to.PieceX) || (row != -1 && row != to.PieceY)) return false;
        column = to.PieceX;
        row = to.PieceY;
    }
    return IsArrangement(columns) && IsArrangement(rows);
}

void MgVideoStage::UpdateState(const State& state) {
    const List<MgVideoPiecePosition> places = PlacesIn(state);
    for (std::size_t i = 0; i < places.size(); ++i) Pieces()[i]->CurrentPosition = places[i];
    _state = StateOf(&MgVideoPiece::CurrentPosition);
    _videoPieceManager->ShowPieces();
}

Routine MgVideoStage::Travel(State state) {
    Tween way;
    for (int i = 0; i < static_cast<int>(Pieces().size()); ++i)
        way = _videoPieceManager->SendPiece(*Pieces()[i], state.Pieces[i], 0.5f);
    co_await way;
}

// ---- play

void MgVideoStage::Press(const MgVideoPiece& piece) {
    if (!IsActiveStage()) return;
    _setPosition = Input::Get().Position();
    PlayIfSet(_videoPieceManager->SelectSound());
    Hold(IndexOf(Pieces(), &piece));
}

void MgVideoStage::Follow(int piece, Vec2 pointer) {
    _videoPieceManager->Drag(*Pieces()[piece], _setPosition, pointer);
}

void MgVideoStage::SaveState() {
    _state = StateOf(&MgVideoPiece::CurrentPosition);
    RaiseStateUpdateEvent();
}

Routine MgVideoStage::LetGo(int) {
    PlayIfSet(_videoPieceManager->DeselectSound());
    _videoPieceManager->SnapSelected();
    SaveState();
    co_return;  // quick hands take the next one meanwhile
}

REGISTER_COMPONENT(MgVideoPiece);
REGISTER_COMPONENT(MgVideoPieceManager);
REGISTER_COMPONENT(MgVideoStage);
