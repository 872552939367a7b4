#pragma once

#include "engine/base/geometry.h"
#include "kits/base_drag_n_drop.h"

// Lets a piece slip out of the hand that carries it beyond an area of the world.
Routine DropBeyond(Box area, Ref<const DragObjectBase> piece);
