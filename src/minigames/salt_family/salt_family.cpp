#include "minigames/salt_family/salt_family.h"

#include "engine/reflection/register.h"
#include "kits/pictures.h"

#include <algorithm>
#include <array>

namespace MG::MgHexagons {

// ---- an arm, a cell

void HexagonConnectController::Show(bool isShown, bool isConnected) {
    _isConnected = isConnected;
    Tween::Fade(_sprite ? _sprite : Object().Get<Tintable>(), isShown ? 1 : 0, 0);
    FadeLight(_light, isConnected, 0);
}

void HexagonElementController::Begin(int connections) {
    _connections = connections;
    _engagedConnection = 0;
    Tween::Fade(_sprite ? _sprite : Object().Get<Tintable>(), connections == 0 ? 0 : 1, 0);
    FadeLight(_light, false, 0);
    for (const auto& arm : _connectionControllers) arm->HideConnection();
}

void HexagonElementController::AddConnection(int index) {
    HexagonConnectController& arm = *_connectionControllers[index];
    if (arm.IsConnected()) return;
    arm.AddConnection();
    if (++_engagedConnection == _connections) FadeLight(_light, true, 0);
}

void HexagonElementController::ShowRemainingConnections() const {
    int remaining = _connections - _engagedConnection;
    for (const auto& arm : _connectionControllers)
        if (!arm->IsConnected() && remaining-- > 0) arm->AddRemainConection();
}

// ---- the board

HexagonElementController* MgHexagons::CellAt(int row, int column) const {
    const bool isThere = row >= 0 && row < static_cast<int>(_map.size()) && column >= 0 && column < RowLength();
    return isThere ? _map[row].Cells[column].Get() : nullptr;
}

int MgHexagons::SlotOf(const SlotPiece& cell) const {
    int slot = 0;
    while (CellAt(slot) != &cell) ++slot;
    return slot;
}

void MgHexagons::Init() {
    for (const Row& row : _map)
        for (const auto& cell : row.Cells)
            if (cell) cell->SetStage(*this);
}

// Pieces are only moved about, except by a skip.
bool MgHexagons::IsValid(const State& state) const {
    for (std::size_t slot = 0; slot < state.StageMap.size(); ++slot)
        if (state.StageMap[slot] != 0 && !CellAt(static_cast<int>(slot))) return false;
    return state.StageMap == _winPosition || std::ranges::is_permutation(state.StageMap, _startPosition);
}

void MgHexagons::UpdateState(const State&) {
    PutBack();
    UpdateConnections();
}

void MgHexagons::PutBack() {
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    for (const Row& row : _map)
        for (const auto& cell : row.Cells)
            if (cell) cell->LieAtHome();
}

void MgHexagons::UpdateConnections() const {
    const int count = static_cast<int>(_state.StageMap.size());
    for (int slot = 0; slot < count; ++slot)
        if (HexagonElementController* cell = CellAt(slot)) cell->Begin(_state.StageMap[slot]);
    for (int slot = 0; slot < count; ++slot)
        if (CellAt(slot)) Link(slot / RowLength(), slot % RowLength());
}

// Whoever comes first takes its neighbours first.
void MgHexagons::Link(int row, int column) const {
    static constexpr std::array<Offset, 6> Even{{{-1, -1}, {-2, 0}, {-1, 0}, {1, -1}, {2, 0}, {1, 0}}};
    static constexpr std::array<Offset, 6> Odd{{{-1, 0}, {-2, 0}, {-1, 1}, {1, 0}, {2, 0}, {1, 1}}};
    const bool isEven = row % 2 == 0;
    HexagonElementController& cell = *CellAt(row, column);
    for (const Offset& way : isEven ? Even : Odd) {
        HexagonElementController* other = CellAt(row + way.row, column + way.column);
        if (!other || cell.HasEnoughConnections() || other->HasEnoughConnections()) continue;
        const auto found = std::ranges::find_if(
            _relations, [&](const auto& some) { return some.IsEven == isEven && some.Connection == way; });
        const ConnectionsRelation relation = found == _relations.end() ? ConnectionsRelation() : *found;
        cell.AddConnection(relation.Index);
        other->AddConnection(relation.Revers);
    }
    if (!cell.HasEnoughConnections()) cell.ShowRemainingConnections();
}

bool MgHexagons::CheckWin() {
    return std::ranges::all_of(_map, [](const Row& row) {
        return std::ranges::all_of(row.Cells, [](const auto& cell) { return !cell || cell->HasEnoughConnections(); });
    });
}

// ---- play

void MgHexagons::Take(SlotPiece& piece) {
    auto& cell = static_cast<HexagonElementController&>(piece);
    if (!IsActiveStage()) return;
    if (cell.Connections() < 1) {
        if (_areEmptyCellsHeard) cell.PlayPickUp();
    } else if (BaseDragNDrop::StartDrag(piece)) {
        cell.PlayPickUp();
        cell.Lift();
    }
}

bool MgHexagons::MayBeTaken(const SlotPiece& piece) const {
    return static_cast<const HexagonElementController&>(piece).Connections() > 0;
}

void MgHexagons::Drop(SlotPiece& piece) {
    auto& cell = static_cast<HexagonElementController&>(piece);
    cell.PlayDrop();
    slots::Objects cells;
    std::vector<int> places;
    for (int slot = 0; slot < static_cast<int>(_state.StageMap.size()); ++slot)
        if (HexagonElementController* some = CellAt(slot); some && some->Connections() == 0) {
            cells.push_back(&some->Object());
            places.push_back(slot);
        }
    const int target = slots::NearestTouched(cells, piece, [](int) { return true; });
    piece.LieAtHome();
    if (target != -1) {
        std::swap(_state.StageMap[places[target]], _state.StageMap[SlotOf(piece)]);
        RaiseStateUpdateEvent();
    }
    UpdateConnections();
    Play(Rest());
}

Routine MgHexagons::Rest() {
    if (CheckWin()) co_await Seconds(WIN_PAUSE);
}

}  // namespace MG::MgHexagons

REGISTER_COMPONENT(MG::MgHexagons::HexagonConnectController);
REGISTER_COMPONENT(MG::MgHexagons::HexagonElementController);
REGISTER_COMPONENT(MG::MgHexagons::MgHexagons);
