#include "minigames/walrus/walrus.h"

#include "engine/reflection/at_least_one_type.h"
#include "engine/reflection/register.h"

namespace MG::Staffcomplaints {

// ---- the state

void MmgStaffcomplaintsStage::Init() {
    Cycling::Init();
    const State start = GetDefaultState();
    const auto cellOf = [&](int tile) {
        const int cell = IndexOf(start.TileIndexes, tile);
        return Vec2(static_cast<float>(cell % _numberOfColumns), static_cast<float>(cell / _numberOfColumns));
    };
    const Vec2 place = _tiles.front()->LocalPosition(), cell = cellOf(0);
    for (int i = 1; i < std::ssize(_tiles); ++i) {
        const Vec2 way = PlaceOn(*_tiles[i], *_tiles.front()).position - Vec3(place), cells = cellOf(i) - cell;
        if (cells.x != 0) _step.x = way.x / cells.x;
        if (cells.y != 0) _step.y = way.y / cells.y;
    }
    _upperLeft = place - _step * cell;
    Hear(HandlersOfPieces(), [this](int tile) { Slide(tile); });
}

State MmgStaffcomplaintsStage::GetDefaultState() {
    State state{.TileIndexes = InOrder(_tiles.size())};
    const auto empty = std::min<int>(_emptySlotIndex, static_cast<int>(_tiles.size()));
    state.TileIndexes.insert(state.TileIndexes.begin() + empty, -1);
    return state;
}

State MmgStaffcomplaintsStage::GetSolvedState() const {
    State state{.TileIndexes = std::vector<int>(_tiles.size() + 1, -1)};
    for (std::size_t i = 0; i < _tiles.size(); ++i) state.TileIndexes[_winSlotIndexes[i]] = static_cast<int>(i);
    return state;
}

bool MmgStaffcomplaintsStage::IsValid(const State& state) const {
    std::vector<int> tiles = state.TileIndexes;
    return std::erase(tiles, -1) == 1 && IsArrangement(tiles);
}

Place MmgStaffcomplaintsStage::Spot(int cell, const SceneObject& tile) const {
    const Vec2 way(static_cast<float>(cell % _numberOfColumns), static_cast<float>(cell / _numberOfColumns));
    const Home home({_upperLeft + _step * way}, _tiles.front()->Parent());
    return {home.For(tile).position, OwnAngle(tile)};
}

// ---- play

void MmgStaffcomplaintsStage::Slide(int tile) {
    if (!IsActiveStage() || !IsNearEmptyCell(PlaceOf(tile))) return;
    _moveSounds.Play(_tileMoveAudios);
    Cycle({PlaceOf(tile), IndexOf(_state.TileIndexes, -1)});
}

bool MmgStaffcomplaintsStage::IsNearEmptyCell(int cell) const {
    const int empty = IndexOf(_state.TileIndexes, -1), apart = std::abs(cell - empty);
    return apart == _numberOfColumns || (apart == 1 && cell / _numberOfColumns == empty / _numberOfColumns);
}

}  // namespace MG::Staffcomplaints

REGISTER_COMPONENT(MG::Staffcomplaints::MmgStaffcomplaintsStage);
