#pragma once

#include "engine/objects/ref.h"

#include <string>

class SceneObject;

// The things that the player carries, as places see them: the inventory answers.
class ICarriedItems {
public:
    static inline Ref<ICarriedItems> Current;

    virtual SceneObject* FindObjectInInventory(const std::string& name) const = 0;          // its icon
    virtual SceneObject* FindCompleteObjectInInventory(const std::string& name) const = 0;  // with all its parts

    // Whether somebody else has it who is played in that place.
    virtual bool IsWithOthersIn(const std::string& sceneName, const std::string& name) const = 0;

protected:
    ~ICarriedItems() = default;
};
