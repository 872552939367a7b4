#include "scenes/actions/on_click_event.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/pointer_input.h"

void OnClickEvent::OnPointerDown(const PointerEvent&) {
    if (HasSaveAction(_actionSteps)) TurnInputOff();
    Executor::Execute(_actionSteps, Object(), OnClickEventComplete.Snapshot());
}

void OnClickEvent::TurnInputOff() { SetInputStepMethods::SetInput(Object(), false); }

bool OnClickEvent::IsInputActive() const { return Object().IsActive() && SetInputStepMethods::IsInputOn(Object()); }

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
