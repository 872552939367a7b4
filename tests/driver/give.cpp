#include "tests/driver/give.h"

#include "engine/assets/assets.h"
#include "inventory/inventory.h"

void Give(Play& game, const std::string& item) {
    Inventory::Instance->AddAndScaleItem(Assets::Get().Load<InventoryObjectData>("items/" + item), false, false, true);
    game.Wait(0.5f);
}
