#include "core/bits.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/report.h"
#include "inventory/inventory.h"
#include "inventory/inventory_loader.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/on_drop_event.h"

#include <algorithm>
#include <bit>
#include <iterator>
#include <sstream>
#include <utility>

// Each inventory is a set of bits, one for each item of the game, and a number for each item of several parts.

namespace {

std::string OrderKey(const std::string& inventoryName) { return inventoryName + "_Inventory_order"; }

std::string WordKey(const std::string& inventoryName, int word) {
    return inventoryName + "_Inventory_" + std::to_string(word);
}

std::string CollectedPartsKey(const std::string& inventoryName, int itemIndex) {
    return inventoryName + "_MultiInventory_" + std::to_string(itemIndex);
}

}  // namespace

int Inventory::IndexOf(const std::string& itemName) const {
    const auto name = std::find(_allItemNames.begin(), _allItemNames.end(), itemName);
    return name == _allItemNames.end() ? -1 : static_cast<int>(name - _allItemNames.begin());
}

bool Inventory::IsItemInInventorySave(const std::string& name) const {
    const int index = IndexOf(name);
    return index >= 0 && BitOperations::Contains(_storedItemsMask[index / 32], Bits::GetBit(index % 32));
}

bool Inventory::IsCompleteIn(const std::string& inventoryName, const std::string& itemName) const {
    const int index = IndexOf(itemName);
    if (index < 0) return false;
    const int items = SaverAdapter::GetInt(WordKey(inventoryName, index / 32));
    if (!BitOperations::Contains(items, Bits::GetBit(index % 32))) return false;
    const auto& item = InventorySaveSystem::InventoryLoader::Instance->Database().Items()[index];
    const auto* multi = dynamic_cast<const DefaultMultiInventoryObjectData*>(item.get());
    const unsigned parts = SaverAdapter::GetInt(CollectedPartsKey(inventoryName, index));
    return !multi || std::popcount(parts) == std::ssize(multi->Icons());
}

bool Inventory::IsLeaving(const std::string& itemName) const {
    return std::ranges::find(_leaving, _currentInventoryName + "/" + itemName) != _leaving.end();
}

void Inventory::SaveInvAddition(const std::string& itemName) {
    std::erase(_leaving, _currentInventoryName + "/" + itemName);
    const int index = IndexOf(itemName);
    if (index < 0) return Report::Warning("'" + itemName + "' is missing in the item database and can't be saved");
    _storedItemsMask[index / 32] = BitOperations::Add(_storedItemsMask[index / 32], Bits::GetBit(index % 32));
    SaveWord(index / 32);
}

void Inventory::SaveWord(int word) const {
    SaverAdapter::SetInt(WordKey(_currentInventoryName, word), _storedItemsMask[word]);
    SaverAdapter::Save();
}

// The bits don't know in which order things lie in the bar.
void Inventory::SaveOrder() const {
    std::string order;
    for (const Ref<SceneObject>& icon : _inventoryList)
        if (icon) order += icon->Name() + " ";
    SaverAdapter::SetString(OrderKey(_currentInventoryName), order);
    SaverAdapter::Save();
}

std::vector<std::string> Inventory::SavedOrder(const std::string& inventoryName) {
    std::istringstream order(SaverAdapter::GetString(OrderKey(inventoryName)));
    return {std::istream_iterator<std::string>(order), {}};
}

void Inventory::SaveInvDeletion(const std::string& itemDataName, const std::string& inventoryName) {
    const int index = IndexOf(itemDataName);
    if (index < 0) return;
    const std::string parts = CollectedPartsKey(inventoryName, index);
    if (SaverAdapter::HasKey(parts)) SaverAdapter::DeleteKey(parts);

    const int bit = Bits::GetBit(index % 32);
    if (inventoryName == _currentInventoryName) {
        _storedItemsMask[index / 32] = BitOperations::Remove(_storedItemsMask[index / 32], bit);
        return SaveWord(index / 32);
    }
    const std::string key = WordKey(inventoryName, index / 32);
    SaverAdapter::SetInt(key, BitOperations::Remove(SaverAdapter::GetInt(key), bit));
    SaverAdapter::Save();
}

// Where the use of an item is broken off, the player gets it back, unless the place has it already. The place may also
// give it back before it saves.
Routine Inventory::SaveInvDeletionAfter(Ref<OnDropEvent> drop, std::string inventoryName) {
    const std::string name = drop->InvObj()->FileName(), leaving = inventoryName + "/" + name;
    Instance->_leaving.push_back(leaving);
    bool isDone = false;
    const auto save = [&] {
        if (std::exchange(isDone, true) || !Instance) return;
        if (std::erase(Instance->_leaving, leaving) > 0) Instance->SaveInvDeletion(name, inventoryName);
    };
    const Subscription success = drop->OnDropSuccess.Listen(save);
    const Subscription saved =
        PlayerInfo::Instance->OnEventSaved.Listen([&save, event = drop->Object().Name()](const std::string& done) {
            if (done == event) save();
        });
    while (drop && !isDone) co_await NextFrame();
    if (isDone || !Instance) co_return;
    std::erase(Instance->_leaving, leaving);
    if (!Instance->_isLoaded || Instance->_currentInventoryName != inventoryName) co_return;
    if (const int index = Instance->IndexOf(name); index >= 0)
        InventorySaveSystem::InventoryLoader::Instance->LoadItem(index, false);
}

// Whoever leaves before the list that has deleted it gives what lies in it, finds that in it once more.
Routine Inventory::SaveDeletionOnceEmptied(std::string name, std::string inventoryName) {
    const std::string leaving = inventoryName + "/" + name;
    Instance->_leaving.push_back(leaving);
    co_await Until([] { return !Executor::Instance->IsExecuteInProgress(); });
    if (Instance && std::erase(Instance->_leaving, leaving) > 0) Instance->SaveInvDeletion(name, inventoryName);
}

std::string Inventory::PartsKey(INVENTORYITEMTYPE type, int itemIndex) const {
    if (type == INVENTORYITEMTYPE::MULTI) return CollectedPartsKey(_currentInventoryName, itemIndex);
    return _currentInventoryName + "_ComplexInventory_" + std::to_string(itemIndex);
}

bool Inventory::IsMultiInvIconIndexInInventory(const std::string& invName, int iconIndex) const {
    const int parts = SaverAdapter::GetInt(PartsKey(INVENTORYITEMTYPE::MULTI, IndexOf(invName)));
    return BitOperations::Contains(parts, Bits::GetBit(iconIndex));
}

void Inventory::SaveMultiItemState(const std::string& item, int childIndex) {
    const int index = IndexOf(item);
    if (index < 0) return;
    const std::string key = PartsKey(INVENTORYITEMTYPE::MULTI, index);
    SaverAdapter::SetInt(key, BitOperations::Add(SaverAdapter::GetInt(key), Bits::GetBit(childIndex)));
    SaverAdapter::Save();
}

void Inventory::SaveComplexItemState(const std::string& item, int childIndex, bool isAdding) {
    const int index = IndexOf(item);
    if (index < 0) return;
    const std::string key = PartsKey(INVENTORYITEMTYPE::COMPLEX, index);
    const int parts = SaverAdapter::GetInt(key, 1), bit = Bits::GetBit(childIndex);
    SaverAdapter::SetInt(key, isAdding ? BitOperations::Add(parts, bit) : BitOperations::Remove(parts, bit));
    SaverAdapter::Save();
}
