#include "minigames/cat_island/cat_island.h"

#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "kits/raised.h"

#include <algorithm>
#include <cmath>

namespace MG::Stash {

// ---- slots

bool MmgStashSlot::IsRightAt(float angle) const {
    return std::abs(std::remainder(angle - _targetRotation, 360.f)) < 0.01f;
}

float MmgStashSlot::Turned(float angle) const { return std::fmod(angle + _deltaRotation + 360, 360.f); }

void MmgStashSlot::SetSelected(bool isSelected, bool useAnim) {
    if (useAnim)
        _light.Show(_selectionAdd, isSelected);
    else
        _light.ShowAtOnce(_selectionAdd, isSelected);
}

// ---- the state

void MmgStashStage::Init() {
    for (int i = 0; i < static_cast<int>(_slots.size()); ++i) {
        _start.Slots.push_back({i, _items[i]->LocalAngle()});
        _items[i]->SetParent(&_slots[i]->Object());
        if (Button* turn = _slots[i]->RotateBtn())
            _turns.push_back(turn->OnClick.Listen([this, i] {
                if (IsActiveStage()) Play(Turn(i));
            }));
    }
    Swapping::Init();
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

// In the middle of the slot, as the tile is turned itself.
Place MmgStashStage::Spot(int place, const SceneObject& piece) const {
    const SceneObject& slot = _slots[place]->Object();
    const float angle = _rotations[IndexOf(_items, &piece)];
    if (piece.Parent() == &slot) return {{}, angle};
    const Place there = PlaceOn(slot, piece);
    return {there.position, there.angle + angle};
}

// Below the light and whatever else the slot has.
void MmgStashStage::Lay(int piece, int place) {
    if (IsSpare(piece)) return;
    Swapping::Lay(piece, place);
    _items[piece]->SetAsFirstSibling();
}

void MmgStashStage::Light(int piece, bool isOn, bool useAnim) {
    if (IsSpare(piece)) return;
    MmgStashSlot& slot = *_slots[PlaceOf(piece)];
    const auto isSlot = [](const SceneObject& object) { return object.Get<MmgStashSlot>() != nullptr; };
    if (isOn) RaiseAmong(slot.Object(), isSlot);  // or its neighbours would cover the rim of the light
    slot.SetSelected(isOn, useAnim);
}

// ---- play

Routine MmgStashStage::Turn(int slot) {
    _slots[slot]->PlayRotateSfx();
    auto& [tile, rotation] = _state.Slots[slot];
    rotation = _rotations[tile] = _slots[slot]->Turned(rotation);
    const float angle = rotation;
    SceneObject& object = *_items[tile];
    RaiseStateUpdateEvent();
    co_await Tween::TurnLocal(object, angle, 0.25f).TiedTo(Object());
}

}  // namespace MG::Stash

REGISTER_COMPONENT(MG::Stash::MmgStashSlot);
REGISTER_COMPONENT(MG::Stash::MmgStashStage);
