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

protected:
    ~ICarriedItems() = default;
};
