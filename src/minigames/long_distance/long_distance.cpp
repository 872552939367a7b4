#include "minigames/long_distance/long_distance.h"

#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/edge.h"

// ---- the wires

void MmgDragWithWires::Init() {
    Base::Init();
    UpdateLines(_lines, false);
}

void MmgDragWithWires::UpdateLines(const List<Ref<MmgDragWithWiresLine>>& lines, bool toUpdate) {
    for (const auto& line : lines) Appear(line)->UpdateLine(toUpdate);
}

// ---- the state

std::vector<int> MmgDragWithWires::SocketsOf(const std::vector<Ref<SceneObject>>& sockets) const {
    std::vector<int> indices;
    for (const auto& socket : sockets) indices.push_back(IndexOf(_allDropZones, socket.Get()));
    return indices;
}

void MmgDragWithWires::Show(MmgDragWithWiresDot& dot, int slot) {
    const int index = IndexOf(_dots, &dot);
    Base::Show(dot, slot);
    UpdateLines(dot.Lines(), false);
    dot.ShowShadow(true);
    ShowWon(index, _allDropZones[slot] == _winState[index]);
}

void MmgDragWithWires::ShowWon(int plug, bool isWon) {
    if (plug < std::ssize(_dotWinObjects)) ShowIfSet(_dotWinObjects[plug], {}, isWon);
}

// ---- play

void MmgDragWithWires::OnTaken(MmgDragWithWiresDot& dot) {
    DragDropHelpMethods::GoWithMouse();
    PlayIfSet(_startDragDotAudio);
    UpdateLines(dot.Lines(), true);
    dot.ShowShadow(false);
    ShowWon(IndexOf(_dots, &dot), false);
    if (!_topLeftCorner || !_bottomRightCorner) return;
    const Box field = FieldBetween(*_topLeftCorner, *_bottomRightCorner);
    StartRoutine(DropBeyond(SheetOf(*_topLeftCorner).BoundsOf(field), dot));
}

void MmgDragWithWires::OnDropped(MmgDragWithWiresDot&) { PlayIfSet(_dropDotAudio); }

int MmgDragWithWires::FindSlot(int piece) {
    const Vec2 place(_dots[piece]->Object().Position());
    const float reach = static_cast<float>(_distanceToDrop) * Object().Scale().x;
    for (const auto& socket : _dropZonesForEveryDot[piece].DropZonesT) {
        const int index = IndexOf(_allDropZones, socket.Get());
        const bool isTaken = IndexOf(_state.Positions, index) != -1;
        if ((!isTaken || _isSwapMode) && (Vec2(socket->Position()) - place).Length() < reach) return index;
    }
    return -1;
}

Routine MmgDragWithWires::Settle(MmgDragWithWiresDot& dot, int slot) {
    constexpr float Speed = 500;
    const float way = (_allDropZones[slot]->Position() - dot.Object().Position()).Length();
    return Fly(dot, slot, way / (Speed * Object().Scale().y));
}

Routine MmgDragWithWires::MoveOneByOne(std::vector<int> sockets) {
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    for (std::size_t i = 0; i < sockets.size(); ++i) {
        if (sockets[i] == SlotOf(static_cast<int>(i))) continue;
        ShowWon(static_cast<int>(i), false);
        UpdateLines(_dots[i]->Lines(), true);
        co_await SendTo(_dots[i]->Object(), PlaceIn(*_dots[i], sockets[i]), 0.4f).TiedTo(Object());
    }
}

REGISTER_COMPONENT(MmgDragWithWiresLine);
REGISTER_COMPONENT(MmgDragWithWiresPreview);
REGISTER_COMPONENT(MmgDragWithWiresDot);
REGISTER_COMPONENT(MmgDragWithWires);
