/*
 * Registers three kinds of item and their database as records for the reflection system.
 */
#include "interface/inventory_object_data.h"

#include "engine/reflection/register.h"

REGISTER_RECORD(DefaultInventoryObjectData);
REGISTER_RECORD(DefaultComplexInventoryObjectData);
REGISTER_RECORD(DefaultMultiInventoryObjectData);
REGISTER_RECORD(InventorySaveSystem::InventoryDatabase);
