#include "engine/reflection/register.h"
#include "interface/tutorial_target.h"
#include "inventory/inventory.h"

class InventoryHandler final : public TutorialHandler {
    BOOST_DESCRIBE_CLASS(InventoryHandler, (TutorialHandler), (), (), ())
    Targets AddTarget(const TutorialTarget& target) const override {
        if (!Inventory::Instance || !target.ObjectData()) return {};
        return OneOrNone(Inventory::Instance->FindObjectInInventory(target.ObjectData()->FileName()));
    }
};

REGISTER_RECORD(InventoryHandler);
