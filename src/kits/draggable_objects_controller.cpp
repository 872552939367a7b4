#include "kits/draggable_objects_controller.h"

#include "core/time_manager.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/input/pointer.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "kits/base_drag_n_drop.h"
#include "scenes/zone_controller_base.h"

#include <algorithm>

namespace {
SceneObject& TopOf(SceneObject& object) { return object.Parent() ? TopOf(*object.Parent()) : object; }
}  // namespace

void DraggableObjectsController::StartDrag(DraggableObjectBase& dragObject) {
    auto* component = dynamic_cast<Component*>(&dragObject);
    if (!Instance) TopOf(component->Object()).AddComponent<DraggableObjectsController>();
    Instance->_component = component;
    Instance->_currentDraggableObject = &dragObject;
    const Ref<DraggableObjectsController> self = Instance;
    Instance->_dragging = Instance->StartRoutine(DragDropHelpMethods::DragCoroutine(
        [self](DRAGTYPE type) { self->UpdateObjectPosition(type); }, [self](DRAGTYPE type) { self->StopDrag(type); }));
    DragDropHelpMethods::GiveWay([self](Vec2 place) { return self->IsAnotherAt(place); }, [self] { self->PutBack(); });
    Instance->_fidgeting = Instance->StartRoutine(BaseDragNDrop::Fidget(component->Object()));
}

bool DraggableObjectsController::IsAnotherAt(Vec2 place) const {
    const SceneObject* hit = Pointer::Get().HitAt(place);
    const auto* other = hit ? hit->GetInParents<DraggableObjectBase>() : nullptr;
    return other && other != CurrentDraggableObject();
}

Vec3 DraggableObjectsController::PointerPosition() {
    const Vec2 pointer = DragDropHelpMethods::GetPointerPosition();
    return {pointer.x, pointer.y, -50};
}

void DraggableObjectsController::UpdateObjectPosition(DRAGTYPE) {
    if (DraggableObjectBase* thing = CurrentDraggableObject()) thing->SetPosition(PointerPosition());
}

// ---- the end. What was dragged hears of it when the next drag can already begin.

DraggableObjectBase* DraggableObjectsController::LetGo() {
    _dragging.Stop();
    _fidgeting.Stop();
    DraggableObjectBase* thing = CurrentDraggableObject();
    _component = nullptr;
    return thing;
}

void DraggableObjectsController::StopDrag(DRAGTYPE) {
    if (DraggableObjectBase* thing = LetGo()) thing->StopDrag();
}

void DraggableObjectsController::ExecuteEarlyStopDrag() {
    constexpr float FarAway = 100000;
    DraggableObjectBase* thing = CurrentDraggableObject();
    if (!thing) return;
    thing->SetPosition({FarAway, FarAway, FarAway});
    StopDrag(DRAGTYPE::DEFAULT);
}

// In a close-up that is on its way out nothing can be dropped any more.
void DraggableObjectsController::OnEnabled() {
    Instance = this;
    if (auto* closeUp = Object().GetInParents<ZoneControllerBase>(Search::WithInactive))
        closeUp->OnPreClose().Add(this, &DraggableObjectsController::PutBack);
    TimeManager::OnTimeScaleChanged.Add(this, &DraggableObjectsController::OnTimeScaleChanged);
}

void DraggableObjectsController::OnTimeScaleChanged(float scale) {
    if (scale == 0) PutBack();
}

void DraggableObjectsController::PutBack() {
    if (DraggableObjectBase* thing = LetGo()) thing->GoBack();
}

// ---- where it was dropped

namespace {

// Pictures of the interface are pressed without colliders, so they can be dropped without, too.
std::vector<Box> PictureOf(const SceneObject& object) {
    const auto* image = object.Get<Image>();
    const auto* group = object.Get<CanvasGroup>();
    const auto* sprite = object.Get<SpriteRenderer>();
    if ((image && !image->IsRaycastTarget()) || (group && !group->BlocksRaycasts())) return {};
    if (const auto* rect = object.Get<UiRect>()) return {rect->WorldBox()};
    if (sprite && sprite->IsEnabled()) return {sprite->Bounds()};
    return {};
}

std::vector<Box> AreasOf(const SceneObject& object, const SceneObject* except) {
    std::vector<Collider2D*> colliders = object.GetAllInChildren<Collider2D>(Search::WithInactive);
    std::erase_if(colliders, [&](const Collider2D* one) { return except && one->Object().IsWithin(*except); });
    if (colliders.empty()) return PictureOf(object);
    std::vector<Box> areas;
    for (const Collider2D* collider : colliders)
        if (collider->IsEnabled() && collider->Object().IsActiveInHierarchy()) areas.push_back(collider->Bounds());
    return areas;
}

}  // namespace

bool DraggableObjectsController::IsGameObjectsIntersects(const SceneObject* first, const SceneObject* second) {
    if (!first || !second || !first->IsActiveInHierarchy() || !second->IsActiveInHierarchy()) return false;
    // What hangs on a place is no part of it, or it could never leave.
    const std::vector<Box> places = AreasOf(*second, first), things = AreasOf(*first, nullptr);
    return std::any_of(things.begin(), things.end(), [&](const Box& thing) {
        return std::any_of(places.begin(), places.end(), [&](const Box& place) { return thing.Overlaps(place); });
    });
}

REGISTER_COMPONENT(DraggableObjectsController);
