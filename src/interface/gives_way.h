#pragma once

#include "engine/base/geometry.h"

// For notices that come by themselves: whether the pointer there means what they lie on. To be asked by their
// IHitFilter, so that they stay under a resting pointer, and are pressed, only where nothing else could be meant.
bool IsMeantForWhatLiesBelow(Vec2 place);
