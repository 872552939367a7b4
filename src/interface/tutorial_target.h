#pragma once

#include "engine/assets/assets.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/record.h"
#include "interface/inventory_object_data.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <string>
#include <vector>

enum class TutorialTargetType {
    inventoryItem,
    fromDialogue,
    interfaceButton,
    interfacePanel,
    locationObject,
    feature,
    secondFeature
};
BOOST_DESCRIBE_ENUM(TutorialTargetType, inventoryItem, fromDialogue, interfaceButton, interfacePanel, locationObject,
                    feature, secondFeature)

// What a tutorial points at.
struct TutorialTarget {
    TutorialTargetType Type = TutorialTargetType::interfaceButton;
    std::string ObjectName;
    Asset<InventoryObjectData> ObjectData;  // for items
};
BOOST_DESCRIBE_STRUCT(TutorialTarget, (), (Type, ObjectName, ObjectData))

// An object of a place that is pointed at through another one.
class ITutorialPlace {
public:
    virtual SceneObject* TutorialPlace() const = 0;

protected:
    ~ITutorialPlace() = default;
};

// Finds the targets of one type. Those of places, items and dialogues stand beside these, in `tutorial_targets.cpp`.
class TutorialHandler : public Record {
    BOOST_DESCRIBE_CLASS(TutorialHandler, (Record), (), (), (_type))

public:
    using Targets = std::vector<SceneObject*>;
    TutorialTargetType Type() const { return _type; }
    virtual Targets AddTarget(const TutorialTarget& target) const = 0;

protected:
    static Targets OneOrNone(SceneObject* target) { return target ? Targets{target} : Targets{}; }

private:
    TutorialTargetType _type = TutorialTargetType::interfaceButton;
};
