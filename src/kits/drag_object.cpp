#include "kits/drag_object.h"

#include "engine/drawing/sprite_renderer.h"
#include "engine/reflection/register.h"
#include "kits/sounds.h"
#include "scenes/actions/executor.h"

void DragObject::OnCreated() {
    DragObjectBase::OnCreated();
    _startPosition = PlaceAtRest();
}

void DragObject::OnPointerDown(const PointerEvent&) {
    if (!BaseDragNDrop::StartDrag(*this, -1)) return;
    PlayIfSet(_pickUpSound);
    Raise(_increseLayerWhileDragBy);
}

void DragObject::CheckBehavior() {
    PlayIfSet(_dropSound);
    for (DropZone* zone : Waiting()) zone->ExecuteSteps();
    PutBack();
}

std::vector<DropZone*> DragObject::Waiting() const {
    std::vector<DropZone*> waiting;
    for (DropZoneBase* touched : Intersections())
        if (auto* zone = dynamic_cast<DropZone*>(touched); zone && zone->ObjectToWaitingFor() == this)
            waiting.push_back(zone);
    return waiting;
}

void DragObject::PutBack() {
    Raise(-_increseLayerWhileDragBy);
    if (_currentLayer) Object().SetParent(_currentLayer.Get());
    Object().SetLocalPosition(_startPosition);
}

void DragObject::Raise(int layers) {
    for (const auto& sprite : _sprites)
        if (sprite) sprite->SetSortingOrder(sprite->SortingOrder() + layers);
}

void DropZone::ExecuteSteps() {
    const Ref<DropZone> self = this;
    Executor::Execute(ActionSteps(), Object(), [self] {
        if (!self) return;
        self->OnDropEventComplete();
        if (self) self->OnSaveEvent(*self);
    });
}

REGISTER_COMPONENT(DragObject);
REGISTER_COMPONENT(DropZone);
