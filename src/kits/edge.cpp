#include "kits/edge.h"

Routine DropBeyond(Box area, Ref<const DragObjectBase> piece) {
    for (; piece && BaseDragNDrop::IsDragging(*piece); co_await NextFrame())
        if (!area.Contains(piece->Object().Position())) BaseDragNDrop::ForceDrop();
}
