#include "scenes/actions/on_click_event.h"

#include "core/player_info.h"
#include "engine/objects/scene_object.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "engine/ui/raw_image.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/late_steps.h"
#include "scenes/actions/on_drop_event.h"
#include "scenes/effects/option_effects.h"
#include "scenes/location_controller.h"
#include "scenes/zone_controller_base.h"

// What is done can't be pressed again, but what was pressed too early can. What awaits an item, too, hears every press.
void OnClickEvent::OnPointerDown(const PointerEvent&) {
    const StepList steps = Executor::GetAvailableSteps(_actionSteps);
    if (HasSaveAction(steps)) {
        if (Object().Get<OnDropEvent>() && (_run.IsRunning() || !LateSteps::AreToBeSaved(steps))) return;
        TurnInputOff();
    }
    _run = Executor::Execute(_actionSteps, Object(), OnClickEventComplete.Snapshot());
}

void OnClickEvent::FindParts() const {
    const auto find = [this]<class T>(Ref<T>& part) {
        if (!part) part = Object().Get<T>();
    };
    find(_image);
    find(_emptyGraphic);
    find(_collider);
    find(_canvasGroup);
}

// What also waits for an item must still be touched by that.
void OnClickEvent::TurnInputOff() {
    if (Object().Get<OnDropEvent>()) return;
    FindParts();
    if (_canvasGroup) _canvasGroup->SetBlocksRaycasts(false);
    if (_image) _image->SetRaycastTarget(false);
    if (_emptyGraphic) _emptyGraphic->SetRaycastTarget(false);
    if (_collider) _collider->SetEnabled(false);
    for (Collider2D* part : Object().GetAll<Collider2D>()) part->SetEnabled(false);
    if (auto* sparkles = Object().Get<GetEventParticles>()) sparkles->UpdateState();
}

bool OnClickEvent::IsGraphicOn() const {
    return (!_image || _image->IsRaycastTarget()) && (!_emptyGraphic || _emptyGraphic->IsRaycastTarget()) &&
           (!_canvasGroup || _canvasGroup->BlocksRaycasts());
}

bool OnClickEvent::IsInputActive() const {
    FindParts();
    return Object().IsActive() && (_collider ? _collider->IsEnabled() : IsGraphicOn());
}

bool OnClickEvent::IsHintable() {
    FindParts();
    const HintWay way(Object());
    const bool isReachable = way.Zone() ? way.IsOpen(HintWay::Item::Found) : Object().IsActiveInHierarchy();
    if (!Object().IsActive() || !isReachable || !IsGraphicOn() || (_collider && !_collider->IsEnabled())) return false;
    const std::string place = way.Zone()                    ? way.Zone()->Object().Name()
                              : LocationController::Current ? LocationController::Current->AreaName()
                                                            : "";
    return !PlayerInfo::IsEventDone(place, GetName());
}

void OnClickEvent::Load() {
    TurnInputOff();
    ActionList::Load();
}

void ClickZone::OnPointerDown(const PointerEvent&) {
    OnClickEventComplete.Add(this, &ClickZone::SaveEvent);
    Executor::Execute(_actionSteps, nullptr, OnClickEventComplete.Snapshot());
}

void ClickZone::SaveEvent() {
    OnSaveEvent(*this);
    OnClickEventComplete.Remove(this, &ClickZone::SaveEvent);
}

REGISTER_COMPONENT(OnClickEvent);
REGISTER_COMPONENT(ClickZone);
REGISTER_COMPONENT(OnClickExecuteBoundEvent);
