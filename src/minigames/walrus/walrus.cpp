#include "minigames/walrus/walrus.h"

#include "engine/reflection/at_least_one_type.h"
#include "engine/reflection/register.h"

namespace MG::Staffcomplaints {

// ---- the state

void MmgStaffcomplaintsStage::Init() {
    Cycling::Init();
    _upperLeft = _lowerRight = _tiles.front()->LocalPosition();
    for (const auto& tile : _tiles) {
        const Vec2 place = PlaceOn(*tile, *_tiles.front()).position;
        _upperLeft = {std::min(_upperLeft.x, place.x), std::max(_upperLeft.y, place.y)};
        _lowerRight = {std::max(_lowerRight.x, place.x), std::min(_lowerRight.y, place.y)};
    }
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
    const int row = cell / _numberOfColumns, column = cell % _numberOfColumns;
    const Vec2 far = _lowerRight - _upperLeft;
    const Vec2 share(static_cast<float>(column) / static_cast<float>(_numberOfColumns - 1),
                     static_cast<float>(row) / static_cast<float>(_numberOfRows - 1));
    const Home home({_upperLeft + far * share}, _tiles.front()->Parent());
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
