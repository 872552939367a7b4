#pragma once

#include "engine/assets/assets.h"
#include "engine/objects/ref.h"
#include "engine/routines/routine.h"

class InventoryObjectData;
class SceneObject;

// What the player sees of taking a thing: it shrinks away where it lay, its picture flies to its icon in the
// inventory bar, or to the button that scrolls there, and the icon's slot grows. `part` is the one to show of
// an item of several parts.
Routine FlyToInventory(Ref<SceneObject> taken, Asset<InventoryObjectData> item, Ref<SceneObject> icon, int part);
