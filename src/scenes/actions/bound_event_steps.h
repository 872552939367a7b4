#pragma once

#include "engine/objects/component.h"
#include "interface/inventory_object_data.h"

// For the bound events of a scene: things that no kind of step does.

class BbtRandomPlayer final : public Component {
    BOOST_DESCRIBE_CLASS(BbtRandomPlayer, (Component), (PlayRandomBbt), (), (_bbtKeys))

public:
    void PlayRandomBbt();

private:
    std::vector<std::string> _bbtKeys;
};

class HideBbtBoundEventStep final : public Component {
    BOOST_DESCRIBE_CLASS(HideBbtBoundEventStep, (Component), (HideActiveBbt), (), ())

public:
    void HideActiveBbt();
};

// Starts an event of the location from a close-up of the inventory.
class InvComplexLocationEventLoader final : public Component {
    BOOST_DESCRIBE_CLASS(InvComplexLocationEventLoader, (Component), (EnableLocationEvent), (), ())

public:
    void EnableLocationEvent(const std::string& eventName);
};

class InvItemReplacer final : public Component {
    BOOST_DESCRIBE_CLASS(InvItemReplacer, (Component), (ReplaceInvItem), (), (_invObjectToReplace, _invObjectReplacer))

public:
    void ReplaceInvItem();

private:
    Asset<InventoryObjectData> _invObjectToReplace, _invObjectReplacer;
};

class PointerDownImitationBoundEventStep final : public Component {
    BOOST_DESCRIBE_CLASS(PointerDownImitationBoundEventStep, (Component), (ImitatePointerDownOnObject), (), ())

public:
    void ImitatePointerDownOnObject(SceneObject* object);
};

// Gives an item that still has uses back to the player; it flies from this object.
class ReusableInvItemReturner final : public Component {
    BOOST_DESCRIBE_CLASS(ReusableInvItemReturner, (Component), (CheckNumberOfUsesAndReturnToInventory), (), ())

public:
    void CheckNumberOfUsesAndReturnToInventory(Asset<InventoryObjectData> item);
};
