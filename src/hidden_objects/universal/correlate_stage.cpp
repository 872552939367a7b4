#include "hidden_objects/universal/correlate_stage.h"

#include "core/components/small_components.h"
#include "core/sound/audio_system.h"
#include "engine/animation/tween.h"
#include "engine/base/report.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_miss_clicks.h"
#include "hidden_objects/universal/universal_ho_controller.h"
#include "kits/acting.h"
#include "kits/sounds.h"

#include <algorithm>

// ---- who lies where

int UniversalHOStageCorrelate::IndexOf(const DragObject& dragObject) const {
    return static_cast<int>(std::find(_dragObjects.begin(), _dragObjects.end(), &dragObject) - _dragObjects.begin());
}

int UniversalHOStageCorrelate::IndexOf(const DropZone* dropZone) const {
    const auto zone = std::find(_dropZones.begin(), _dropZones.end(), dropZone);
    return dropZone && zone != _dropZones.end() ? static_cast<int>(zone - _dropZones.begin()) : Nowhere;
}

PlacesState UniversalHOStageCorrelate::GetDefaultState() const {
    PlacesState state;
    for (const auto& thing : _dragObjects) state.ObjectsPositions.push_back(IndexOf(thing->StartDropZone()));
    return state;
}

UniversalHOStageCorrelate::DropZone* UniversalHOStageCorrelate::GetCurrentDropZoneForDragObject(
    const DragObject& dragObject) const {
    const int place = PlaceOf(IndexOf(dragObject));
    return place == Nowhere ? nullptr : _dropZones[place].Get();
}

UniversalHOStageCorrelate::DropZone* UniversalHOStageCorrelate::FindFreeZoneBelow(const DragObject& dragObject) const {
    for (int i = 0; i < CountPlaces(); ++i) {
        const int thing = ThingOn(i);
        const bool isFree = thing == Nowhere || thing == IndexOf(dragObject);
        if (isFree &&
            DraggableObjectsController::IsGameObjectsIntersects(&dragObject.Object(), &_dropZones[i]->Object()))
            return _dropZones[i].Get();
    }
    return nullptr;
}

// ---- its life

void UniversalHOStageCorrelate::InitStage() {
    for (const auto& thing : _dragObjects) thing->Init(*this, *_dropZones[IndexOf(*thing)]);
    for (int i = 0; i < CountPlaces(); ++i) {
        _dropZones[i]->PutLightsOut();
        GivesWhatLiesHere::Tell(_dropZones[i]->Object(), [this, i]() -> SceneObject* {
            const int thing = ThingOn(i);
            return thing != Nowhere && _dragObjects[thing]->TakesInput() ? &_dragObjects[thing]->Object() : nullptr;
        });
    }
    for (const auto& thing : _dragObjects) thing->LieAtOnce(GetCurrentDropZoneForDragObject(*thing));
    InitPanel();
}

void UniversalHOStageCorrelate::StartStage() {
    PanelShow();
    for (const auto& thing : _dragObjects) thing->SetInput(!IsRight(IndexOf(*thing)));
}

void UniversalHOStageCorrelate::WinStage(Callback functionEnd) {
    for (const auto& thing : _dragObjects) thing->SetInput(false);
    functionEnd();
}

void UniversalHOStageCorrelate::SetDragObjectInDropZone(const DragObject& dragObject, const DropZone* dropZone) {
    const int thing = IndexOf(dragObject);
    _state.ObjectsPositions[thing] = IndexOf(dropZone);
    if (IsRight(thing)) OnCameRight();
    _hOController->SaveCurrentStage();
    PanelUpdate();
    _hOController->CheckIsCurrentStageWin();
}

UniversalHOHintAction UniversalHOStageCorrelate::GetHintAction() {
    CloseNote();
    std::vector<SceneObjects> wrong;
    for (const auto& thing : _dragObjects)
        if (!IsRight(IndexOf(*thing))) wrong.push_back({thing->Object(), thing->WinDropZone()->Object()});
    return {HOManager::GetOneHintVariant(wrong, true), true};
}

// ---- a thing

void UniversalHOStageCorrelateDragObject::Init(UniversalHOStageCorrelate& stage, DropZone& winDropZone) {
    _universalHOStageCorrelate = stage;
    if (_winDropZone != &winDropZone)
        Report::Error(Object().Path() + " must belong to the place that has its own number in the list");
    _winDropZone = winDropZone;
    _startParent = Object().Parent();
    _startLocalPosition = Object().LocalPosition();
    SetInput(false);
    PutLightsOut();
}

void UniversalHOStageCorrelateDragObject::SetInput(bool isInput) const {
    CanvasGroup::Of(Object()).SetBlocksRaycasts(isInput);
    for (Collider2D* collider : Object().GetAllInChildren<Collider2D>(Search::WithInactive))
        collider->SetEnabled(isInput);
}

bool UniversalHOStageCorrelateDragObject::TakesInput() const { return CanvasGroup::Of(Object()).BlocksRaycasts(); }

void UniversalHOStageCorrelateDragObject::LieAtOnce(DropZone* dropZone) {
    SetPositionInDropZone(dropZone, 0, {});
    if (!dropZone) return;
    if (dropZone != _startDropZone.Get()) Appear(Object());
    ShowWhetherRight(dropZone == WinDropZone());
    dropZone->ShowWhetherRight(dropZone == WinDropZone());
}

void UniversalHOStageCorrelateDragObject::SetPositionInDropZone(const DropZone* dropZone, float seconds,
                                                                const std::function<void()>& endFunction) {
    Object().SetParent(dropZone ? &dropZone->Object() : _startParent.Get());
    const Vec3 target = dropZone ? Vec3() : _startLocalPosition;
    if (seconds == 0) return Object().SetLocalPosition(target);
    const auto lock = std::make_shared<InputLock::Token>(InputLock::Get().Take(this));
    Tween::MoveLocal(Object(), target, seconds).OnComplete([lock, endFunction] {
        lock->Release();
        endFunction();
    });
}

void UniversalHOStageCorrelateDragObject::OnPointerDown(const PointerEvent&) {
    constexpr int Higher = 141;
    const bool isListed = static_cast<bool>(_universalHOStageCorrelate);  // else it is no part of the search
    if (!isListed || DraggableObjectsController::IsDraggingNow()) return;
    _lifted.Lift(Object(), Higher);
    PlayOwnOr(_startDragSound, CommonSounds::ho_drag_start);
    PutLightsOut();
    if (const DropZone* zone = _universalHOStageCorrelate->GetCurrentDropZoneForDragObject(*this)) zone->PutLightsOut();
    DraggableObjectsController::StartDrag(*this);
}

void UniversalHOStageCorrelateDragObject::StopDrag() {
    constexpr float MOVE_ANIMATION_TIME = 0.2f;
    const Ref<DropZone> zone = _universalHOStageCorrelate->FindFreeZoneBelow(*this);
    const bool isRight = zone && zone == _winDropZone;
    _lifted.PutDown();
    if (isRight) {
        SetInput(false);
        if (_correctDropSound) AudioSystem::PlayEffectSound(_correctDropSound);
    } else {
        HOMissClickManager::OnHOMissClick();
        PlayOwnOr(_wrongDropSound, CommonSounds::wrong_apply);
    }
    SetPositionInDropZone(zone.Get(), MOVE_ANIMATION_TIME, [self = Ref(this), zone, isRight] {
        if (!self) return;
        UniversalHOStageCorrelate& stage = *self->_universalHOStageCorrelate;
        if (zone) {
            self->ShowWhetherRight(isRight, stage.LightAnimationTime());
            zone->ShowWhetherRight(isRight, stage.LightAnimationTime());
        }
        stage.SetDragObjectInDropZone(*self, zone.Get());
    });
}

void UniversalHOStageCorrelateDragObject::GoBack() {
    _lifted.PutDown();
    if (const auto& stage = _universalHOStageCorrelate) LieAtOnce(stage->GetCurrentDropZoneForDragObject(*this));
}

REGISTER_COMPONENT(UniversalHOStageCorrelate);
REGISTER_COMPONENT(UniversalHOStageCorrelateDropZone);
REGISTER_COMPONENT(UniversalHOStageCorrelateDragObject);
