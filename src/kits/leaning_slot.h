#pragma once

#include "engine/base/list.h"
#include "kits/selection_controller.h"
#include "kits/stages/stage_controller.h"
#include "scenes/pointer_events_handler.h"

// Pieces that lie in slots, each of which has an angle of its own. A piece belongs in one of them, and only that lets
// it lie upright.
class MgSecretInformationItem final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgSecretInformationItem, (PointerEventsHandler), (), (), (_baseRotation))

public:
    float BaseRotation() const { return _baseRotation; }
    float Rotation() const;  // as slots measure it

private:
    float _baseRotation = 0;
};

class MgSecretInformationSlot final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgSecretInformationSlot, (PointerEventsHandler), (), (),
                         (_selectionController, _targetItem, _targetRotation))

public:
    MgSecretInformationItem* TargetItem() const { return _targetItem.Get(); }
    bool IsRotatedCorrectly(const MgSecretInformationItem& item) const;
    float AngleFor(const MgSecretInformationItem& item) const { return _targetRotation - item.BaseRotation(); }
    void SetCorrectState(bool isCorrect);  // it shines no more under the pointer
    void SetSelected(bool isSelected, bool useAnim);

private:
    Ref<MG::SelectionController> _selectionController;
    Ref<MgSecretInformationItem> _targetItem;
    float _targetRotation = 0;
};

struct SecretInformationSlotState {
    int ItemIndex = 0;
};
BOOST_DESCRIBE_STRUCT(SecretInformationSlotState, (), (ItemIndex))

struct SecretInformationState : IMgStageState {
    List<SecretInformationSlotState> Slots;

    int SlotOf(int item) const;  // -1: none
    bool IsArranged(std::size_t slots) const;
    static SecretInformationState InOrder(std::size_t slots);  // as they lie in the scene
    static SecretInformationState Solved(const std::vector<Ref<MgSecretInformationSlot>>& slots,
                                         const std::vector<Ref<MgSecretInformationItem>>& items);
};
BOOST_DESCRIBE_STRUCT(SecretInformationState, (), (Slots))
