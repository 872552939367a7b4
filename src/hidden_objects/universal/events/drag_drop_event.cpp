#include "hidden_objects/universal/events/drag_drop_event.h"

#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_miss_clicks.h"
#include "kits/sounds.h"

#include <algorithm>

// ---- the event

void UniversalHOStageClassicEventDragDrop::Init() {
    if (!_dragObject || !_dropZone) return Report::Error(Object().Path() + " lacks its thing or its place");
    _dragObject->Init(*this);
    _dropZone->Init(*this);
}

bool UniversalHOStageClassicEventDragDrop::IsLocked() const {
    return !_isActivatedEvent || (_dragObject && _dragObject->IsUsedUp()) || AUniversalHOStageClassicEvent::IsLocked();
}

void UniversalHOStageClassicEventDragDrop::Lock(const void*) {
    _isActivatedEvent = false;
    UpdateInput();
}

void UniversalHOStageClassicEventDragDrop::Unlock(const void*) {
    _isActivatedEvent = true;
    UpdateInput();
}

void UniversalHOStageClassicEventDragDrop::SetCompletedInRuntime() {
    if (IsLocked() || IsHidden() || IsCompleted())
        return Report::Warning("This HOEvent is locked or hidden or completed!");
    Complete();
    _dragObject->ShowCompleteEffects([this] { _dropZone->ShowCompleteEffects([this] { ShowCompleteEffects(); }); });
}

void UniversalHOStageClassicEventDragDrop::SetCompletedInLoad() {
    AUniversalHOStageClassicEvent::SetCompletedInLoad();
    if (_dragObject) _dragObject->LoadCompleteEffects();
    if (_dropZone) _dropZone->LoadCompleteEffects();
}

AUniversalHOStageClassicEvent::Parts UniversalHOStageClassicEventDragDrop::AllParts() const {
    return _dragObject && _dropZone ? Parts{_dragObject.Get(), _dropZone.Get()} : Parts{};
}

AUniversalHOStageClassicEvent::Parts UniversalHOStageClassicEventDragDrop::GetUniversalHOLockedObjectsForChecking()
    const {
    Parts parts = AllParts();
    if (_dragDropMode == DragDropMode::FromPanelToScene) std::erase(parts, _dragObject.Get());
    if (_dragDropMode == DragDropMode::FromSceneToPanel) std::erase(parts, _dropZone.Get());
    return parts;
}

HOHint UniversalHOStageClassicEventDragDrop::GetHintAction() const { return {ObjectsOf(AllParts()), true}; }

// ---- thing and place

std::size_t AUniversalHODragDropPart::CountCompleted() const {
    const auto& events = _universalHOStageClassicEventDragDrops;
    return std::count_if(events.begin(), events.end(), [](const auto& event) { return event && event->IsCompleted(); });
}

void AUniversalHODragDropPart::UpdateInput() {
    const auto& events = _universalHOStageClassicEventDragDrops;
    const bool isWanted = std::any_of(events.begin(), events.end(), [](const auto& event) {
        return event && !event->IsCompleted() && event->IsActivatedEvent();
    });
    SetInput(isWanted && !IsLocked() && !IsUsedUp());
}

void AUniversalHODragDropPart::ShowCompleteEffects(std::function<void()> then) {
    if (IsUsedUp())
        _completeEffectsList.Show(HOManager::EffectsHost(*this), {}, true, std::move(then));
    else
        then();
}

void AUniversalHODragDropPart::LoadCompleteEffects() const {
    if (IsUsedUp()) _completeEffectsList.Load();
}

bool UniversalHOStageClassicEventDragDropObject::IsUsedUp() const {
    return _isCustomMaxUsageCount ? static_cast<int>(CountCompleted()) >= _maxUsageCount
                                  : AUniversalHODragDropPart::IsUsedUp();
}

// ---- in the player's hand

namespace {

void SetActive(const SceneObjects& objects, bool areActive) {
    for (const auto& object : objects)
        if (object) object->SetActive(areActive);
}

}  // namespace

void UniversalHOStageClassicEventDragDropObject::OnPointerDown(const PointerEvent&) {
    constexpr int Higher = 141;
    if (DraggableObjectsController::IsDraggingNow()) return;
    _startLocalPosition = Object().LocalPosition();
    _lifted.Lift(Object(), Higher);
    if (_isChangeScaleAndRotationWhileDrag) _lifted.LookLike(_whileDragLocalScale, _whileDragLocalRotation);
    SetActive(_disableWhileDraggingObjects, false);
    SetActive(_enableWhileDraggingObjects, true);
    PlayOwnOr(_startDragSound, CommonSounds::ho_drag_start);
    DraggableObjectsController::StartDrag(*this);
}

void UniversalHOStageClassicEventDragDropObject::StopDrag() {
    const Ref<UniversalHOStageClassicEventDragDrop> event = FindEventBelow();
    GoBack();
    if (event) {
        PlayIfSet(_correctDropSound);
        event->SetCompletedInRuntime();
    } else {
        HOMissClickManager::OnHOMissClick();
        PlayOwnOr(_wrongDropSound, CommonSounds::wrong_apply);
    }
}

UniversalHOStageClassicEventDragDrop* UniversalHOStageClassicEventDragDropObject::FindEventBelow() const {
    for (const auto& event : _universalHOStageClassicEventDragDrops)
        if (event && !event->IsCompleted() && event->DropZone() &&
            DraggableObjectsController::IsGameObjectsIntersects(&Object(), &event->DropZone()->Object()))
            return event.Get();
    return nullptr;
}

void UniversalHOStageClassicEventDragDropObject::GoBack() {
    _lifted.PutDown();
    Object().SetLocalPosition(_startLocalPosition);
    SetActive(_disableWhileDraggingObjects, true);
    SetActive(_enableWhileDraggingObjects, false);
}

REGISTER_COMPONENT(UniversalHOStageClassicEventDragDrop);
REGISTER_COMPONENT(UniversalHOStageClassicEventDragDropObject);
REGISTER_COMPONENT(UniversalHOStageClassicEventDragDropZone);
