#include "kits/leaning_slot.h"

#include "engine/reflection/register.h"
#include "kits/places.h"

#include <algorithm>
#include <cmath>

float MgSecretInformationItem::Rotation() const { return Object().LocalAngle() + _baseRotation; }

bool MgSecretInformationSlot::IsRotatedCorrectly(const MgSecretInformationItem& item) const {
    return std::abs(std::remainder(item.Rotation() - _targetRotation, 360.f)) < 0.01f;
}

void MgSecretInformationSlot::SetCorrectState(bool isCorrect) {
    if (_selectionController) _selectionController->SetEnabled(!isCorrect);
}

void MgSecretInformationSlot::SetSelected(bool isSelected, bool useAnim) {
    if (_selectionController) _selectionController->SetSelected(isSelected, useAnim);
}

int SecretInformationState::SlotOf(int item) const {
    const auto slot = std::ranges::find(Slots, item, &SecretInformationSlotState::ItemIndex);
    return slot == Slots.end() ? -1 : static_cast<int>(slot - Slots.begin());
}

bool SecretInformationState::IsArranged(std::size_t slots) const {
    std::vector<int> items;
    for (const auto& slot : Slots) items.push_back(slot.ItemIndex);
    return items.size() == slots && IsArrangement(items);
}

SecretInformationState SecretInformationState::InOrder(std::size_t slots) {
    SecretInformationState state;
    for (const int item : ::InOrder(slots)) state.Slots.push_back({item});
    return state;
}

SecretInformationState SecretInformationState::Solved(const std::vector<Ref<MgSecretInformationSlot>>& slots,
                                                      const std::vector<Ref<MgSecretInformationItem>>& items) {
    SecretInformationState state;
    for (const auto& slot : slots) state.Slots.push_back({IndexOf(items, slot->TargetItem())});
    return state;
}

REGISTER_COMPONENT(MgSecretInformationItem);
REGISTER_COMPONENT(MgSecretInformationSlot);
