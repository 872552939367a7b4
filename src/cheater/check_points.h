#pragma once

#include "engine/base/list.h"
#include "interface/inventory_object_data.h"

#include <boost/describe/enum.hpp>

#include <string>
#include <vector>

// Moments of the stories to which the panel leads: where the player is, with what in the bag and what behind them.
namespace Cheater {

struct CheckPointInventoryObjectData {
    Asset<::InventoryObjectData> InventoryObjectData;
    int NumberOfFoundParts = 1, NumberOfAlreadyUses = 0;
};
BOOST_DESCRIBE_STRUCT(CheckPointInventoryObjectData, (), (InventoryObjectData, NumberOfFoundParts, NumberOfAlreadyUses))

struct MultipleInventoryData {
    std::string InventoryName;  // whose bag
    List<CheckPointInventoryObjectData> InventoryObjects;
};
BOOST_DESCRIBE_STRUCT(MultipleInventoryData, (), (InventoryName, InventoryObjects))

struct CompletedEvent {
    std::string LocationName;
    List<std::string> EventNames;
};
BOOST_DESCRIBE_STRUCT(CompletedEvent, (), (LocationName, EventNames))

struct CheckPoint {
    enum class Level { Standart, Bonus };
    enum class InventoryTypeEnum { Single, Multiple };

    std::string Location;
    Level LevelMode = Level::Standart;
    InventoryTypeEnum InventoryType = InventoryTypeEnum::Single;
    List<CheckPointInventoryObjectData> InventoryObjects;
    List<MultipleInventoryData> MultipleInventoryObjects;
    List<CompletedEvent> completedEvents;
};
BOOST_DESCRIBE_ENUM(CheckPoint::Level, Standart, Bonus)
BOOST_DESCRIBE_ENUM(CheckPoint::InventoryTypeEnum, Single, Multiple)
BOOST_DESCRIBE_STRUCT(CheckPoint, (),
                      (Location, LevelMode, InventoryType, InventoryObjects, MultipleInventoryObjects, completedEvents))

class CheckPointsList final : public Record {
    BOOST_DESCRIBE_CLASS(CheckPointsList, (Record), (), (), (_checkPoints))

public:
    const std::vector<CheckPoint>& GetCheckPoints() const { return _checkPoints; }

private:
    List<CheckPoint> _checkPoints;
};

}  // namespace Cheater
