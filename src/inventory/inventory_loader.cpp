#include "inventory/inventory_loader.h"

#include "core/bits.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "inventory/icon_controller.h"
#include "inventory/inventory.h"

#include <algorithm>

namespace InventorySaveSystem {

void InventoryLoader::Load() {
    LoadInventory(Inventory::Instance->CurrentInventoryName(), true);
    _isLoaded = true;
}

void InventoryLoader::LoadInventory(const std::string& inventoryName, bool isInLoadMode) {
    if (!_database || !PlayerInfo::IsStory()) return;
    const auto& items = _database->Items();
    const int count = static_cast<int>(items.size());

    std::vector<int> mask;
    for (int word = 0; word <= count / 32; ++word)
        mask.push_back(SaverAdapter::GetInt(inventoryName + "_Inventory_" + std::to_string(word)));
    std::vector<std::string> names;
    for (const auto& item : items) {
        names.push_back(item ? item->FileName() : "");
        if (!item) Report::Warning("InventoryLoader: Item lost");
    }
    Inventory::Instance->SetStoredItemsMask(mask);
    Inventory::Instance->SetAllItemNames(std::move(names));

    const std::vector<std::string> order = Inventory::SavedOrder(inventoryName);
    std::vector<int> carried;
    for (int index = count - 1; index >= 0; --index)
        if (items[index] && BitOperations::Contains(mask[index / 32], Bits::GetBit(index % 32)))
            carried.push_back(index);
    std::stable_sort(carried.begin(), carried.end(), [&](int first, int second) {
        const auto placeOf = [&](int index) { return std::find(order.begin(), order.end(), items[index]->FileName()); };
        return placeOf(first) < placeOf(second);
    });
    for (const int index : carried)
        if (!Inventory::Instance->IsLeaving(items[index]->FileName())) LoadItem(index, isInLoadMode);
}

void InventoryLoader::LoadItem(int index, bool isInLoadMode) {
    Inventory& inventory = *Inventory::Instance;
    const Asset<InventoryObjectData>& item = _database->Items()[index];
    SceneObject* icon = inventory.AddItemToInventory(item, isInLoadMode, false, true);
    if (!icon) return;
    icon->Parent()->SetLocalScale({1, 1, 1});
    if (item->Type() == INVENTORYITEMTYPE::SIMPLE) return;

    const bool isMulti = item->Type() == INVENTORYITEMTYPE::MULTI;
    const std::string key = inventory.PartsKey(item->Type(), index);
    if (!SaverAdapter::HasKey(key)) return;
    const int saved = SaverAdapter::GetInt(key);
    const auto& parts = icon->Children().front()->Children();
    for (int part = 0; part < static_cast<int>(parts.size()); ++part) {
        const bool isThere = BitOperations::Contains(saved, Bits::GetBit(part));
        parts[part]->SetActive(isThere);
        if (isMulti && isThere) icon->Need<MultiIconController>().IncrementCounter();
    }
}

REGISTER_COMPONENT(InventoryLoader);

}  // namespace InventorySaveSystem
