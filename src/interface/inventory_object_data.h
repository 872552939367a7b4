#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "engine/reflection/record.h"

#include <boost/describe/class.hpp>

#include <string>

// The things that the player can carry, each a file of its own. The file's name is the item's name
// everywhere in the game.

enum class INVENTORYITEMTYPE { SIMPLE, COMPLEX, MULTI };

class InventoryObjectData : public Record {
public:
    INVENTORYITEMTYPE Type() const { return _type; }

protected:
    explicit InventoryObjectData(INVENTORYITEMTYPE type) : _type(type) {}

private:
    INVENTORYITEMTYPE _type;
};

// One picture, used by dragging it.
class DefaultInventoryObjectData final : public InventoryObjectData {
    BOOST_DESCRIBE_CLASS(DefaultInventoryObjectData, (), (), (), (_dropBbt, _numberOfUses, _itemSprite))

public:
    DefaultInventoryObjectData() : InventoryObjectData(INVENTORYITEMTYPE::SIMPLE) {}
    const std::string& DropBbt() const { return _dropBbt; }
    int NumberOfUses() const { return _numberOfUses; }
    const Asset<Sprite>& ItemSprite() const { return _itemSprite; }

private:
    std::string _dropBbt = "bbt_default_wrong_drop";  // said where it is of no use
    int _numberOfUses = 1;
    Asset<Sprite> _itemSprite;
};

// Parts that the story shows and hides; opens as a close-up.
class DefaultComplexInventoryObjectData final : public InventoryObjectData {
    BOOST_DESCRIBE_CLASS(DefaultComplexInventoryObjectData, (), (), (), (_icons))

public:
    DefaultComplexInventoryObjectData() : InventoryObjectData(INVENTORYITEMTYPE::COMPLEX) {}
    const List<Asset<Sprite>>& Icons() const { return _icons; }

private:
    List<Asset<Sprite>> _icons;
};

// Collected part by part, and of use once all are there.
class DefaultMultiInventoryObjectData final : public InventoryObjectData {
    BOOST_DESCRIBE_CLASS(DefaultMultiInventoryObjectData, (), (), (), (_dropBbt, _numberOfUses, _icons))

public:
    DefaultMultiInventoryObjectData() : InventoryObjectData(INVENTORYITEMTYPE::MULTI) {}
    const std::string& DropBbt() const { return _dropBbt; }
    int NumberOfUses() const { return _numberOfUses; }
    const List<Asset<Sprite>>& Icons() const { return _icons; }

private:
    std::string _dropBbt = "bbt_default_wrong_drop";
    int _numberOfUses = 1;
    List<Asset<Sprite>> _icons;
};

namespace InventorySaveSystem {

// All items that can ever be carried. An item's place in the list selects its bit in the saves: new ones come
// at the end, and a gap stays where one is taken away.
class InventoryDatabase final : public Record {
    BOOST_DESCRIBE_CLASS(InventoryDatabase, (), (), (), (_items))

public:
    const List<Asset<InventoryObjectData>>& Items() const { return _items; }

private:
    List<Asset<InventoryObjectData>> _items;
};

// For sorting: what opens as a close-up, or is collected, comes before what is one picture.
struct InventoryItemPriorityComparator {
    static int Compare(const InventoryObjectData& first, const InventoryObjectData& second) {
        return (first.Type() == INVENTORYITEMTYPE::SIMPLE) - (second.Type() == INVENTORYITEMTYPE::SIMPLE);
    }
};

}  // namespace InventorySaveSystem
