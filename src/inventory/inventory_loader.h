#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "interface/inventory_object_data.h"

#include <string>

namespace InventorySaveSystem {

// Fills the inventory with what the save says that the player carries, in the order in which it lay there.
class InventoryLoader final : public StaticInstance<InventoryLoader>, public IGameSystem {
    BOOST_DESCRIBE_CLASS(InventoryLoader, (StaticInstance<InventoryLoader>), (), (), (_database))

public:
    const InventoryDatabase& Database() const { return *_database; }
    void LoadInventory(const std::string& inventoryName, bool isInLoadMode);  // into an empty bar
    void LoadItem(int index, bool isInLoadMode);                              // with the parts that it had

    void Load() override;

private:
    Asset<InventoryDatabase> _database;
};

}  // namespace InventorySaveSystem
