#pragma once

#include "engine/objects/component.h"
#include "interface/inventory_object_data.h"

// For the bound events of a scene: what no kind of step does with items.

class InvItemReplacer final : public Component {
    BOOST_DESCRIBE_CLASS(InvItemReplacer, (Component), (ReplaceInvItem), (), (_invObjectToReplace, _invObjectReplacer))

public:
    void ReplaceInvItem();

private:
    Asset<InventoryObjectData> _invObjectToReplace, _invObjectReplacer;
};

// Gives an item that still has uses back to the player; it flies from this object.
class ReusableInvItemReturner final : public Component {
    BOOST_DESCRIBE_CLASS(ReusableInvItemReturner, (Component), (CheckNumberOfUsesAndReturnToInventory), (), (info))

public:
    void CheckNumberOfUsesAndReturnToInventory(Asset<InventoryObjectData> item);

private:
    std::string info = "Checks number of uses left and returns inv item to inventory";  // from author to author
};
