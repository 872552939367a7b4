#pragma once

#include "engine/base/geometry.h"
#include "engine/objects/ref.h"

class SceneObject;
class ZoneControllerBase;

// For notices that come by themselves: whether the pointer there means what they lie on. To be asked by their
// IHitFilter, so that they stay under a resting pointer, and are pressed, only where nothing else could be meant.
bool IsMeantForWhatLiesBelow(Vec2 place);

// How much of a part of the world is pressed or read just now: 0 to 1. Notices lie where that is least.
float NeededPart(const Box& box, const SceneObject& notice);

// The one that is open. A notice that was earned before has nothing to do there.
Ref<ZoneControllerBase> PresentCloseUp();
