#include "minigames/dust_bunny/dust_bunny.h"

#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cstdlib>
#include <numeric>

namespace MG::MgChest {

// ---- what turns

bool HammerController::IsSweeping(Cell cell, int turns) const {
    for (int i = 0; i < 3 && !cells.empty(); ++i) {
        const auto [column, row] = cells[(2 * turns + i) % cells.size()];
        if (cell == Cell{column, row}) return true;
    }
    if (!cells.empty()) return false;
    constexpr std::array<Cell, 4> Sides = {{{0, -1}, {1, 0}, {0, 1}, {-1, 0}}};
    const Cell side = Sides[SideAfter(turns)], way{cell.column - _cell[0], cell.row - _cell[1]};
    return std::abs(way.column) <= 1 && std::abs(way.row) <= 1 && way.column * side.column + way.row * side.row == 1;
}

void HammerController::RotateHammer(int turns, float seconds) {
    const auto angleAfter = [this](int count) { return -90.0f * static_cast<float>(SideAfter(count)); };
    Tween::TurnLocal(_bladesGO, angleAfter(turns), seconds).TiedTo(Object());
    if (_next) _next->SetLocalAngle(angleAfter(turns + 1));
}

bool MovePointController::Touches(const SceneObject& cell) const {
    const auto *area = Object().Get<Collider2D>(), *other = cell.Get<Collider2D>();
    return area && (other ? area->Touches(*other) : area->Contains(cell.Position()));
}

// ---- the state

void MgChestStage::Init() {
    for (SceneObject* cell : _board->LayOut()) _cells.emplace_back(cell ? &OpenPlace::Of(*cell) : nullptr);
    for (const auto& hammer : _hammers) hammer->Object().SetLocalPosition(_board->PlaceOf(hammer->At()));
    _presses = TellNumbers<OpenPlace, PointerEventsHandler>(_cells, &PointerEventsHandler::OnMouseClick,
                                                            [this](int cell) { Press(cell); });
}

State MgChestStage::GetDefaultState() { return {{}, _board->Size().IndexOf(_board->Find('S')), 0}; }

State MgChestStage::GetSolvedState() const {
    State state = _state;
    state.CurrentCell = _board->Size().IndexOf(_board->Find('F'));
    return state;
}

bool MgChestStage::IsValid(const State& state) const {
    return state.CurrentCell >= 0 && state.CurrentCell < static_cast<int>(_cells.size()) && _cells[state.CurrentCell] &&
           state.Turns >= 0;
}

void MgChestStage::UpdateState(const State& state) {
    _isKilled = false;
    Tween::Fade(_player, 1, 0);
    ShowIfSet({}, _killedImage, false);
    _player->Object().SetLocalPosition(_board->PlaceOf(CellNow()));
    for (const auto& hammer : _hammers) hammer->RotateHammer(state.Turns, 0);
    RefreshTargets(0);
}

// ---- a step

// The colliders of its areas are switched on after the stage.
Routine MgChestStage::Run() {
    co_await NextFrame();
    RefreshTargets(0);
}

std::vector<int> MgChestStage::FindTargets() const {
    if (_isKilled) return {};
    const auto areas = _player->Object().GetAllInChildren<MovePointController>();
    std::vector<int> cells =
        areas.empty() ? _board->Size().Neighbours(CellNow(), Grid::FourWays) : InOrder(_cells.size());
    std::erase_if(cells, [&](int cell) {
        const auto touches = [&](const auto* area) { return area->Touches(_cells[cell]->Object()); };
        return !_cells[cell] || cell == _state.CurrentCell || (!areas.empty() && std::ranges::none_of(areas, touches));
    });
    return cells;
}

void MgChestStage::ShowTargets(const std::vector<int>& cells, float seconds) {
    for (int i = 0; i < static_cast<int>(_cells.size()); ++i)
        if (_cells[i]) _cells[i]->SetOpen(IndexOf(cells, i) != -1, seconds);
}

Routine MgChestStage::GoTo(int cell) {
    constexpr float StepTime = 0.25f;
    const State before = _state;
    _state = {{}, cell, TurnsAfter(_state.Turns)};
    PlayIfSet(_stepSound);
    ShowTargets({}, 0.1f);
    for (const auto& hammer : _hammers) hammer->RotateHammer(_state.Turns, StepTime);
    co_await Tween::JumpLocal(_player->Object(), _board->PlaceOf(CellNow()), 18, 1, StepTime).TiedTo(Object());
    _isKilled = std::ranges::any_of(_hammers,
                                    [this](const auto& hammer) { return hammer->IsSweeping(CellNow(), _state.Turns); });
    if (!_isKilled) co_return;
    _state = before;
    co_await KillPlayer();
}

// The count begins again with a round of all hammers.
int MgChestStage::TurnsAfter(int turns) const {
    int round = 1;
    for (const auto& hammer : _hammers) round = std::lcm(round, hammer->Round());
    return (turns + 1) % round;
}

Routine MgChestStage::KillPlayer() {
    PlayIfSet(_killedSound);
    if (_killedImage) _killedImage->Object().SetPosition(_player->Object().Position());
    ShowIfSet({}, _killedImage, true, 0.1f);
    Tween::Fade(_player, 0, 0.1f);
    co_await Seconds(0.5f);
    ShowIfSet({}, _killedImage, false, 0.5f);
    co_await Seconds(0.5f);
}

}  // namespace MG::MgChest

REGISTER_COMPONENT(MG::MgChest::HammerController);
REGISTER_COMPONENT(MG::MgChest::MovePointController);
REGISTER_COMPONENT(MG::MgChest::MgChestStage);
