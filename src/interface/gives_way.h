#pragma once

#include "engine/base/geometry.h"

// For notices that come by themselves: whether a press there was meant for what they lie on. To be asked by their
// IHitFilter, so that they can still be hovered, and pressed where nothing else could be meant.
bool IsMeantForWhatLiesBelow(Vec2 place);
