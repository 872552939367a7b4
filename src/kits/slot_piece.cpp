#include "kits/slot_piece.h"

#include "engine/drawing/sprite_renderer.h"
#include "engine/input/pointer.h"
#include "engine/physics/collider.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/stages/stage_controller_base.h"

#include <limits>

// ---- a piece

void SlotPiece::SetStage(ISlotStage& stage) {
    _stages.push_back(&stage);
    _layer = Object().Parent();
    _home = PlaceOf(Object());
    _coverAtHome = CoverOf(Object(), [](const SceneObject& other) { return other.Get<SlotPiece>() != nullptr; });
}

ISlotStage& SlotPiece::PresentStage() const {
    for (ISlotStage* stage : _stages)
        if (const auto* one = dynamic_cast<const AMgStageControllerBase*>(stage); one && one->IsUnderWay())
            return *stage;
    return *_stages.back();
}

void SlotPiece::Lift() {
    if (_dragLayer) Object().SetParent(Appear(_dragLayer).Get());
    Object().SetAsLastSibling();
}

void SlotPiece::Lay() {
    if (_layer && Object().Parent() != _layer.Get()) Object().SetParent(_layer.Get());
}

void SlotPiece::RestIn(SceneObject& layer) {
    _layer = layer;
    Lay();
}

void SlotPiece::Sink(const SceneObject* slot) {
    constexpr float Near = 1;
    if ((Object().LocalPosition() - _home.position).Length() < Near) {
        if (_coverAtHome) LieBelow(Object(), *_coverAtHome);
    } else if (slot)
        LieAbove(Object(), *slot);
}

void SlotPiece::LieAtHome() {
    Lay();
    PutOn(Object(), _home);
    Sink(nullptr);
}

// ---- slots

namespace {

Box BoxOf(const SceneObject& slot) {
    if (const auto* collider = slot.Get<Collider2D>()) return collider->Bounds();
    if (const auto* rect = slot.Get<UiRect>()) return rect->WorldBox();
    if (const auto* sprite = slot.Get<SpriteRenderer>()) return sprite->Bounds();
    return Box::Around(slot.Position(), {});
}

int NearestTo(Vec2 place, const slots::Objects& slots, float reach, const slots::Takes& takes) {
    int nearest = -1;
    for (int i = 0; i < static_cast<int>(slots.size()); ++i) {
        const float distance = (Vec2(slots[i]->Position()) - place).Length();
        if (distance > reach || !takes(i)) continue;
        if (nearest != -1 && distance >= (Vec2(slots[nearest]->Position()) - place).Length()) continue;
        nearest = i;
    }
    return nearest;
}

}  // namespace

int slots::FirstTouched(const Objects& slots, const SlotPiece& piece, const Takes& takes) {
    for (const DropZoneBase* zone : piece.Intersections()) {
        const auto slot = std::find(slots.begin(), slots.end(), &zone->Object());
        const int index = static_cast<int>(slot - slots.begin());
        if (slot != slots.end() && takes(index)) return index;
    }
    return -1;
}

int slots::Nearest(const Objects& slots, const SlotPiece& piece, float reach, const Takes& takes) {
    return NearestTo(piece.Object().Position(), slots, reach, takes);
}

int slots::NearestTouched(const Objects& slots, const SlotPiece& piece, const Takes& takes) {
    const auto* shape = piece.Object().Get<Collider2D>();
    if (!shape) return -1;
    return NearestTo(DragDropHelpMethods::GetPointerPosition(), slots, std::numeric_limits<float>::max(), [&](int i) {
        const auto* slot = slots[i]->Get<Collider2D>();
        return slot && slot->Touches(*shape) && takes(i);
    });
}

// Whatever lies on a slot, the carried piece above all, is looked through.
int slots::UnderPointer(const Objects& slots, const Takes& takes) {
    const auto slotOf = [&](const SceneObject& object) {
        return std::find_if(slots.begin(), slots.end(), [&](const auto* slot) { return object.IsWithin(*slot); });
    };
    const SceneObject* hit =
        Pointer::Get().HitAt(DragDropHelpMethods::GetPointerPosition(),
                             [&](const SceneObject& object) { return slotOf(object) != slots.end(); });
    if (!hit) return -1;
    const int slot = static_cast<int>(slotOf(*hit) - slots.begin());
    return takes(slot) ? slot : -1;
}

int slots::Around(const Objects& slots, const SlotPiece& piece, const Takes& takes) {
    for (int i = 0; i < static_cast<int>(slots.size()); ++i)
        if (BoxOf(*slots[i]).Contains(piece.Object().Position()) && takes(i)) return i;
    return -1;
}
