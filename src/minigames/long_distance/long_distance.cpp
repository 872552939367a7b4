#include "minigames/long_distance/long_distance.h"

#include "engine/reflection/register.h"

Routine MmgDragWithWires::MoveOneByOne(std::vector<int> sockets) {
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    for (int plug = 0; plug < std::ssize(sockets); ++plug) {
        if (sockets[plug] == SlotOf(plug)) continue;
        ShowMark(plug, false);
        MmgDragWithWiresDot& dot = *Pieces()[plug];
        co_await SendTo(dot.Object(), PlaceIn(dot, sockets[plug]), 0.4f).TiedTo(Object());
    }
}

REGISTER_COMPONENT(MmgDragWithWiresLine);
REGISTER_COMPONENT(MmgDragWithWiresPreview);
REGISTER_COMPONENT(MmgDragWithWiresDot);
REGISTER_COMPONENT(MmgDragWithWires);
