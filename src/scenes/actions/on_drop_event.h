#pragma once

#include "interface/inventory_object_data.h"
#include "scenes/actions/action_list.h"

// Happens when the right item is dropped on its object.
class OnDropEvent final : public ActionList {
    BOOST_DESCRIBE_CLASS(OnDropEvent, (ActionList), (), (), (_invObj, _isInZoneOrDialogue))

public:
    const Asset<InventoryObjectData>& InvObj() const { return _invObj; }
    bool IsInZoneOrDialogue() const { return _isInZoneOrDialogue; }
    bool IsInputActive() const;
    bool IsHintableActive() const { return IsInputActive(); }

private:
    Asset<InventoryObjectData> _invObj;
    bool _isInZoneOrDialogue = false;
};
