#pragma once

#include "engine/base/event.h"
#include "interface/inventory_object_data.h"
#include "scenes/actions/action_list.h"

// Happens when the right item is dropped on its object. The item's icon finds that out and starts it.
class OnDropEvent final : public ActionList {
    BOOST_DESCRIBE_CLASS(OnDropEvent, (ActionList), (), (),
                         (_invObj, _isInZoneOrDialogue, _doNotReturnInvToInventoryNow))

public:
    const Asset<InventoryObjectData>& InvObj() const { return _invObj; }
    void SetInvObj(Asset<InventoryObjectData> item) { _invObj = std::move(item); }
    bool IsInZoneOrDialogue() const { return _isInZoneOrDialogue; }  // also while one of them is open
    void SetIsInZoneOrDialogue(bool isIn) { _isInZoneOrDialogue = isIn; }
    bool DoNotReturnInvToInventoryNow() const { return _doNotReturnInvToInventoryNow; }  // if it has uses left

    Event<> OnDropSuccess;  // its steps have run
    void DropSuccess() { OnDropSuccess(); }

    bool IsInputActive() const;
    void Load() override;

    bool IsHintable() override;
    bool IsHintableActive() const;  // whether it can be reached, with its item or without
    std::vector<SceneObject*> GetHintTarget(bool& isResetHint) override;

private:
    bool HasItem() const;

    Asset<InventoryObjectData> _invObj;
    bool _isInZoneOrDialogue = false, _doNotReturnInvToInventoryNow = false;
};

// Happens when a certain wrong item is dropped there.
class OnWrongDropEvent final : public ActionList {
    BOOST_DESCRIBE_CLASS(OnWrongDropEvent, (ActionList), (), (), (_wrongInvObj, _isInZoneOrDialogue))

public:
    const Asset<InventoryObjectData>& WrongInvObj() const { return _wrongInvObj; }
    bool IsInZoneOrDialogue() const { return _isInZoneOrDialogue; }

private:
    Asset<InventoryObjectData> _wrongInvObj;
    bool _isInZoneOrDialogue = false;
};
