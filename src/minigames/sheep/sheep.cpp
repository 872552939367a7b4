#include "minigames/sheep/sheep.h"

#include "engine/base/random.h"
#include "engine/reflection/register.h"
#include "kits/sounds.h"

namespace MG::Clueslocation {

// ---- the state

void MgClueslocationStage::Init() {
    Cycling::Init();
    if (_tiles.size() != _externalSlots.size() + _internalSlots.size())
        Report::Warning("Tiles' length must be equal to ExternalSlots' length + InternalSlots' length.");
    else if (std::ranges::count_if(_tiles, [](const auto& tile) { return tile->IsWinTile(); }) !=
             std::ssize(_internalSlots))
        Report::Warning("Number of win-tiles must be equal to the InternalSlots' length.");
    Hear(_tiles, [this](int tile) { OnTileClick(*_tiles[tile]); });
    Hear(_arrows, [this](int arrow) { OnArrowClick(arrow == 0 ? 1 : -1); });
}

// Those that are looked for are all outside.
State MgClueslocationStage::GetDefaultState() {
    State state;
    for (int i = 0; i < static_cast<int>(_tiles.size()); ++i) {
        const bool goesIn = !_tiles[i]->IsWinTile() && state.InternalSlots.size() < _internalSlots.size();
        (goesIn ? state.InternalSlots : state.ExternalSlots).push_back(i);
    }
    Random::Get().Shuffle(state.ExternalSlots);
    Random::Get().Shuffle(state.InternalSlots);
    return state;
}

State MgClueslocationStage::GetSolvedState() const {
    State state = _state;
    for (int& outer : state.ExternalSlots)
        for (int& inner : state.InternalSlots)
            if (_tiles[outer]->IsWinTile() && !_tiles[inner]->IsWinTile()) std::swap(outer, inner);
    return state;
}

bool MgClueslocationStage::IsValid(const State& state) const {
    std::vector<int> all = state.ExternalSlots;
    all.insert(all.end(), state.InternalSlots.begin(), state.InternalSlots.end());
    return IsArrangement(all);
}

bool MgClueslocationStage::CheckWin() {
    return std::ranges::all_of(_state.InternalSlots, [this](int tile) { return _tiles[tile]->IsWinTile(); });
}

Place MgClueslocationStage::Spot(int slot, const SceneObject& tile) const {
    return SpotOn(slot < Outside() ? *_externalSlots[slot] : *_internalSlots[slot - Outside()].InternalSlotTransform,
                  tile);
}

List<Ref<SceneObject>> MgClueslocationStage::SlotsWithSize() const {
    List<Ref<SceneObject>> slots = _externalSlots;
    for (const InternalSlot& inner : _internalSlots) slots.push_back(inner.InternalSlotTransform);
    return slots;
}

int MgClueslocationStage::PlaceOf(int tile) const {
    const int outer = IndexOf(_state.ExternalSlots, tile);
    return outer != -1 ? outer : Outside() + IndexOf(_state.InternalSlots, tile);
}

void MgClueslocationStage::Put(int tile, int slot) {
    (slot < Outside() ? _state.ExternalSlots[slot] : _state.InternalSlots[slot - Outside()]) = tile;
}

void MgClueslocationStage::ShowState(const State& state) {
    Cycling::ShowState(state);
    for (int i = static_cast<int>(_tiles.size()) - 1; i >= 0; --i)
        if (!IsInside(i)) _tiles[i]->WinSteps().Undo();
    for (int i = 0; i < static_cast<int>(_tiles.size()); ++i) {
        _tiles[i]->SwitchWinAdd(IsInside(i));
        if (IsInside(i) && _tiles[i]->IsWinTile()) _tiles[i]->WinSteps().Show();
    }
}

// ---- play

// Through the door where it stands.
void MgClueslocationStage::OnTileClick(MgClueslocationTile& pressed) {
    if (!IsActiveStage()) return;
    const int tile = IndexOf(_tiles, &pressed), slot = PlaceOf(tile);
    for (int inner = 0; inner < static_cast<int>(_internalSlots.size()); ++inner) {
        const std::vector<int>& doors = _internalSlots[inner].ExternalSlotsIndexes;
        if (slot == Outside() + inner && !doors.empty())
            return Play(ComeIn(_state.ExternalSlots[doors.front()], inner, doors.front()));
        if (IndexOf(doors, slot) != -1) return Play(ComeIn(tile, inner, slot));
    }
}

Routine MgClueslocationStage::ComeIn(int tile, int inner, int outer) {
    const int leaving = _state.InternalSlots[inner];
    Put(tile, Outside() + inner);
    Put(leaving, outer);
    RaiseStateUpdateEvent();
    PlayIfSet(_doorSound);
    const std::vector<Move> moves{{leaving, outer}, {tile, Outside() + inner}};
    co_await Travel(moves);
    _tiles[leaving]->SwitchWinAdd(false);
    _tiles[tile]->SwitchWinAdd(true);
    if (!_tiles[tile]->IsWinTile()) co_return;
    co_await RunSteps(_tiles[tile]->WinSteps());
}

void MgClueslocationStage::OnArrowClick(int direction) {
    if (!IsActiveStage()) return;
    std::vector<int> ring = InOrder(_externalSlots.size());
    if (direction > 0) std::ranges::reverse(ring);
    PlayIfSet(_turnSound);
    Cycle(std::move(ring));
}

// One after another comes in, and shows what it is.
Routine MgClueslocationStage::Skip(bool) {
    const std::vector<int> before = _state.InternalSlots;
    _state = GetSolvedState();
    RaiseStateUpdateEvent();
    for (std::size_t inner = 0; inner < before.size(); ++inner) {
        const int leaving = before[inner], tile = _state.InternalSlots[inner];
        if (tile == leaving) continue;
        const std::vector<Move> moves{{leaving, PlaceOf(leaving)}, {tile, PlaceOf(tile)}};
        co_await FadeOver(moves, 0.5f);
        _tiles[tile]->SwitchWinAdd(true);
        co_await RunSteps(_tiles[tile]->SkipSteps());
    }
    CompleteIfWon();
}

}  // namespace MG::Clueslocation

REGISTER_COMPONENT(MG::Clueslocation::MgClueslocationTile);
REGISTER_COMPONENT(MG::Clueslocation::MgClueslocationStage);
