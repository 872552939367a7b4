#include "minigames/dark_attic/dark_attic.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MG::Atticrenovation {

void MgAtticrenovationTile::Show(bool isLit, float seconds, float delay) {
    Tween::Fade(_dark, isLit ? 0 : 1, seconds).Delay(delay);
}

// ---- the state

void MgAtticrenovationStage::Init() {
    const std::vector<SceneObject*> things = _board->LayOut();
    for (int i = 0; i < static_cast<int>(things.size()); ++i) {
        if (!things[i]) continue;
        _tiles.emplace_back(things[i]->Get<MgAtticrenovationTile>());
        _cells.push_back(_board->Size().CellAt(i));
    }
    Base::Init();
}

int MgAtticrenovationStage::SlotOf(int lamp) const {
    const Position place = _state.Positions[lamp];
    const auto cell = std::ranges::find(_cells, Cell{place.X, place.Y});
    return cell == _cells.end() ? -1 : static_cast<int>(cell - _cells.begin());
}

void MgAtticrenovationStage::Put(int lamp, int tile) {
    _state.Positions[lamp] = tile == -1 ? Position{} : Position{_cells[tile].column, _cells[tile].row};
}

bool MgAtticrenovationStage::IsValid(const State& state) const {
    for (std::size_t i = 0; i < state.Positions.size(); ++i) {
        const Position place = state.Positions[i];
        if (place == Position{}) continue;
        if (std::ranges::find(_cells, Cell{place.X, place.Y}) == _cells.end()) return false;
        if (std::count(state.Positions.begin(), state.Positions.end(), place) > 1) return false;
    }
    return true;
}

void MgAtticrenovationStage::UpdateState(const State& state) {
    Base::UpdateState(state);
    ShowLight(GetVisibleTiles(), 0);
}

std::vector<int> MgAtticrenovationStage::GetVisibleTiles(int exceptLamp) const {
    std::vector<int> steps(_tiles.size(), -1);
    for (int lamp = 0; lamp < static_cast<int>(_dragables.size()); ++lamp) {
        const int own = SlotOf(lamp);
        if (own == -1 || lamp == exceptLamp) continue;
        for (const Cell way : Grid::FourWays) {
            Cell cell = _cells[own];
            for (int far = 0;; ++far, cell = cell + way) {
                const auto tile = std::ranges::find(_cells, cell);
                if (tile == _cells.end()) break;
                int& step = steps[tile - _cells.begin()];
                step = step == -1 ? far : std::min(step, far);
            }
        }
    }
    return steps;
}

bool MgAtticrenovationStage::CheckWin() {
    const std::vector<int> steps = GetVisibleTiles();
    return std::ranges::find(steps, -1) == steps.end();
}

// ---- play

void MgAtticrenovationStage::OnTaken(MgAtticrenovationDragable& lamp) {
    PlayIfSet(_startDragAudio);
    ShowLight(GetVisibleTiles(IndexOf(_dragables, &lamp)), 0.2f);
}

void MgAtticrenovationStage::OnDropped(MgAtticrenovationDragable&) { PlayIfSet(_dropAudio); }

// The light runs outwards, tile by tile.
Routine MgAtticrenovationStage::Settle(MgAtticrenovationDragable& lamp, int tile) {
    const Place to = tile == -1 ? lamp.Home() : PlaceOn(_tiles[tile]->Object(), lamp.Object());
    co_await Fly(lamp, tile, (Vec2(to.position) - Vec2(lamp.Object().LocalPosition())).Length() / _speed);
    const std::vector<int> steps = GetVisibleTiles();
    ShowLight(steps, 0.15f);
    co_await Seconds(0.1f * static_cast<float>(std::max(0, std::ranges::max(steps))) + 0.15f);
}

void MgAtticrenovationStage::ShowLight(const std::vector<int>& steps, float seconds) {
    for (std::size_t i = 0; i < _tiles.size(); ++i)
        _tiles[i]->Show(steps[i] != -1, seconds, seconds > 0 ? 0.1f * static_cast<float>(std::max(0, steps[i])) : 0);
}

}  // namespace MG::Atticrenovation

REGISTER_COMPONENT(MG::Atticrenovation::MgAtticrenovationTile);
REGISTER_COMPONENT(MG::Atticrenovation::MgAtticrenovationDragable);
REGISTER_COMPONENT(MG::Atticrenovation::MgAtticrenovationBoard);
REGISTER_COMPONENT(MG::Atticrenovation::MgAtticrenovationStage);
