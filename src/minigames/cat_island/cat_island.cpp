#include "minigames/cat_island/cat_island.h"

#include "engine/reflection/register.h"
#include "engine/ui/button.h"

#include <algorithm>
#include <cmath>

namespace MG::Stash {

// ---- slots

bool MmgStashSlot::IsRightAt(float angle) const {
    return std::abs(std::remainder(angle - _targetRotation, 360.f)) < 0.01f;
}

float MmgStashSlot::Turned(float angle) const { return std::fmod(angle + _deltaRotation + 360, 360.f); }

// ---- the state

void MmgStashStage::Init() {
    Swapping::Init();
    for (int i = 0; i < static_cast<int>(_slots.size()); ++i) {
        _start.Slots.push_back({i, std::fmod(_items[i]->Object().LocalAngle() + 360, 360.f)});
        _turns.push_back(_slots[i]->RotateBtn().OnClick.Listen([this, i] {
            if (IsActiveStage()) Play(Turn(i));
        }));
    }
}

bool MmgStashStage::IsValid(const State& state) const {
    std::vector<int> tiles;
    for (const Slot& slot : state.Slots) tiles.push_back(slot.ItemIndex);
    const auto isAngle = [](const Slot& slot) { return slot.Rotation >= 0 && slot.Rotation < 360; };
    return tiles.size() == _slots.size() && IsArrangement(tiles, static_cast<int>(_items.size())) &&
           std::ranges::all_of(state.Slots, isAngle);
}

State MmgStashStage::GetSolvedState() const {
    State state;
    for (const auto& slot : _slots)
        state.Slots.push_back({IndexOf(_items, slot->TargetItem()), slot->TargetRotation()});
    return state;
}

int MmgStashStage::PlaceIn(const State& state, int piece) const {
    return static_cast<int>(std::ranges::find(state.Slots, piece, &Slot::ItemIndex) - state.Slots.begin());
}

void MmgStashStage::Put(int piece, int place) { _state.Slots[place] = {piece, _rotations[piece]}; }

bool MmgStashStage::IsRight(int piece) const {
    if (IsSpare(piece)) return true;
    const MmgStashSlot& slot = *_slots[PlaceOf(piece)];
    return slot.TargetItem() == _items[piece].Get() && slot.IsRightAt(_rotations[piece]);
}

void MmgStashStage::ShowState(const State& state) {
    _rotations.resize(_items.size());
    for (const Slot& slot : state.Slots) _rotations[slot.ItemIndex] = slot.Rotation;
    Swapping::ShowState(state);
}

void MmgStashStage::Lay(int piece, int place) {
    if (IsSpare(piece)) return;
    _items[piece]->Object().SetLocalAngle(_rotations[piece]);
    Swapping::Lay(piece, place);
}

// ---- play

Routine MmgStashStage::Turn(int slot) {
    _slots[slot]->PlayRotateSfx();
    auto& [tile, rotation] = _state.Slots[slot];
    rotation = _rotations[tile] = _slots[slot]->Turned(rotation);
    const float angle = rotation;
    SceneObject& object = _items[tile]->Object();
    RaiseStateUpdateEvent();
    co_await Tween::TurnLocal(object, angle, 0.25f).TiedTo(Object());
}

}  // namespace MG::Stash

REGISTER_COMPONENT(MG::Stash::MmgStashSlot);
REGISTER_COMPONENT(MG::Stash::MmgStashStage);
