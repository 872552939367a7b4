#include "hidden_objects/framework/draggable_object.h"

#include "core/sound/audio_system.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_miss_clicks.h"
#include "hidden_objects/framework/item_panel_controller.h"

namespace {

void Play(const Asset<AudioClip>& own, CommonSounds usual) {
    if (own)
        AudioSystem::PlayEffectSound(own);
    else
        AudioSystem::PlayEffectSound(usual);
}

}  // namespace

void DraggableObject::OnPointerDown(const PointerEvent&) {
    if (DraggableObjectsController::IsDraggingNow()) return;
    Lift();
    ShowOthers(false);
    Play(_startDragSound, CommonSounds::ho_drag_start);
    DraggableObjectsController::StartDrag(*this);
}

// Before everything else: a thing of the scene by its order of drawing, a picture by lying in the interface.
void DraggableObject::Lift() {
    constexpr int Higher = 141;
    SceneObject& object = Object();
    _isUI = object.GetInChildren<Image>(Search::WithInactive);
    _startParent = object.Parent();
    _startPosition = object.Position();
    _startLocalScale = object.LocalScale();
    _startLocalRotation = object.LocalAngle();
    if (_isUI) {
        object.SetParent(HOManager::Instance->ItemPanel->Object().Parent());
    } else {
        for (SpriteRenderer* sprite : object.GetAllInChildren<SpriteRenderer>(Search::WithInactive)) {
            _startSortingOrders.emplace_back(sprite, sprite->SortingOrder());
            sprite->SetSortingOrder(sprite->SortingOrder() + Higher);
        }
    }
    if (_isChangeScaleAndRotationWhileDrag) {
        object.SetLocalScale(_whileDragLocalScale);
        object.SetLocalAngle(_whileDragLocalRotation);
    }
}

void DraggableObject::ShowOthers(bool areVisible) const {
    for (const auto& object : disableWhileDraggingObjects) HOManager::SetVisibleGameObject(object.Get(), areVisible);
}

// ---- dropped

void DraggableObject::StopDrag() {
    if (DraggableObjectsController::IsGameObjectsIntersects(&Object(), _dropZone.Get())) return Drop();
    GoBack();
    Play(_wrongDropSound, CommonSounds::wrong_apply);
    HOMissClickManager::OnHOMissClick();
}

// A picture is on its panel again before the event, which may take it away from there.
void DraggableObject::Drop() {
    if (_isUI) Object().SetParent(_startParent.Get());
    _startSortingOrders.clear();
    HOManager::SetVisibleGameObject(&Object(), false);
    HOManager::SetInputGameObject(&Object(), false);
    const Asset<AudioClip> sound = _correctDropSound;
    DropEvent();
    if (sound) AudioSystem::PlayEffectSound(sound);
}

void DraggableObject::GoBack() {
    SceneObject& object = Object();
    if (_isUI) object.SetParent(_startParent.Get());
    for (const auto& [sprite, order] : _startSortingOrders)
        if (sprite) sprite->SetSortingOrder(order);
    _startSortingOrders.clear();
    object.SetPosition(_startPosition);
    object.SetLocalScale(_startLocalScale);
    object.SetLocalAngle(_startLocalRotation);
    ShowOthers(true);
    if (_isUI) HOManager::UpdateCells();  // the others may have closed ranks meanwhile
}

void DraggableObject::LoadDropped() {
    ShowOthers(false);
    HOManager::SetVisibleGameObject(&Object(), false);
    HOManager::SetInputGameObject(&Object(), false);
}

REGISTER_COMPONENT(DraggableObject);
