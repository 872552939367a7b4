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
class TutorialTarget {
    BOOST_DESCRIBE_CLASS(TutorialTarget, (), (), (), (_type, _objectName, _objectData))

public:
    TutorialTargetType Type() const { return _type; }
    const std::string& ObjectName() const { return _objectName; }
    const Asset<InventoryObjectData>& ObjectData() const { return _objectData; }

private:
    TutorialTargetType _type = TutorialTargetType::interfaceButton;
    std::string _objectName;
    Asset<InventoryObjectData> _objectData;  // for items
};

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
