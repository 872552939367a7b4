#include "hidden_objects/framework/draggable_object.h"

#include "core/sound/audio_system.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_miss_clicks.h"
#include "kits/sounds.h"

void DraggableObject::OnPointerDown(const PointerEvent&) {
    if (DraggableObjectsController::IsDraggingNow()) return;
    Lift();
    ShowOthers(false);
    PlayOwnOr(_startDragSound, CommonSounds::ho_drag_start);
    DraggableObjectsController::StartDrag(*this);
}

void DraggableObject::Lift() {
    constexpr int Higher = 141;
    _startLocalPosition = Object().LocalPosition();
    _lifted.Lift(Object(), Higher);
    if (_isChangeScaleAndRotationWhileDrag) _lifted.LookLike(_whileDragLocalScale, _whileDragLocalRotation);
}

void DraggableObject::ShowOthers(bool areVisible) const {
    for (const auto& object : disableWhileDraggingObjects) HOManager::SetVisibleGameObject(object.Get(), areVisible);
}

// ---- dropped

void DraggableObject::StopDrag() {
    if (DraggableObjectsController::IsGameObjectsIntersects(&Object(), _dropZone.Get())) return Drop();
    GoBack();
    PlayOwnOr(_wrongDropSound, CommonSounds::wrong_apply);
    HOMissClickManager::OnHOMissClick();
}

// A picture is on its panel again before the event, which may take it away from there.
void DraggableObject::Drop() {
    _lifted.PutDown(false);
    HOManager::SetVisibleGameObject(&Object(), false);
    HOManager::SetInputGameObject(&Object(), false);
    const Asset<AudioClip> sound = _correctDropSound;
    DropEvent();
    if (sound) AudioSystem::PlayEffectSound(sound);
}

void DraggableObject::GoBack() {
    _lifted.PutDown();
    Object().SetLocalPosition(_startLocalPosition);  // the close-up may be on its way out
    ShowOthers(true);
    if (_lifted.IsPicture()) HOManager::UpdateCells();  // the others may have closed ranks meanwhile
}

// Nobody lies down twice in the same way.
void DraggableObject::FallBack() {
    constexpr float Turn = 130;
    GoBack();
    Object().SetLocalAngle(Object().LocalAngle() + Turn);
    _whileDragLocalRotation += Turn;
    HOManager::SetVisibleGameObject(&Object(), true);
    HOManager::SetInputGameObject(&Object(), true);
}

void DraggableObject::LoadDropped() {
    ShowOthers(false);
    HOManager::SetVisibleGameObject(&Object(), false);
    HOManager::SetInputGameObject(&Object(), false);
}

void DraggableObject::LoadDroppedOn(const SceneObject& dropZone) {
    for (DraggableObject* thing : World::Get().FindAll<DraggableObject>(Search::WithInactive))
        if (thing->DropZone() == &dropZone) thing->LoadDropped();
}

REGISTER_COMPONENT(DraggableObject);
