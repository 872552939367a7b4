#include "scenes/actions/on_enable_event.h"

#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "scenes/actions/executor.h"
#include "scenes/location_controller.h"

#include <algorithm>

// ---- OnAwakeEvent

void OnAwakeEvent::OnCreated() {
    if (!IsDoneForGood()) Executor::Host(ExecuteWhenReady(this));
}

Routine OnAwakeEvent::ExecuteWhenReady(Ref<OnAwakeEvent> event) {
    if (event->_isWaitingForLocation)
        co_await Until{[] { return !SceneTransition::IsLoadingInProgress() || LocationController::IsReady(); }};
    if (event && event->_isWaitingForLoad) co_await Until{[] { return !SceneTransition::IsLoadingInProgress(); }};
    if (event) Executor::Execute(event->_actionSteps, event->Object());
}

// ---- OnEnableEvent

void OnEnableEvent::SwitchOn() {
    const SceneObject* around = Object().Parent();
    const bool isSeen = !around || around->IsActiveInHierarchy();
    Object().SetActive(true);
    if (!isSeen) HandleEnabled();
}

void OnEnableEvent::HandleEnabled() {
    if (!IsDoneForGood()) Executor::Host(EnableWhenReady(this));
}

Routine OnEnableEvent::EnableWhenReady(Ref<OnEnableEvent> event) {
    co_await Until{[event] { return !event || !event->IsNeedWait(); }};
    if (event) event->EnableObject();
}

bool OnEnableEvent::IsNeedWait() const {
    return _isWaitingForLoad && (SceneTransition::IsLoadingInProgress() || !LocationController::IsReady());
}

void OnEnableEvent::EnableObject() { Executor::Execute(_actionSteps, Object(), OnEnableEventComplete.Snapshot()); }

// It may have been switched off for the next time, or lie in a close-up that was shut again.
bool OnEnableEvent::WasAskedTooEarly() const {
    const bool wasAsked = Object().IsActiveInHierarchy() || Object().TimesSwitchedOff() > 0;
    return wasAsked && Executor::IsTooEarly(_actionSteps);
}

bool OnEnableEvent::IsHintable() {
    return Object().IsActive() && !WasAskedTooEarly() && Executor::GetIndexOfAvailableStep(_actionSteps) != -1 &&
           !PlayerInfo::IsEventDone(Object()) && HintWay(Object()).IsOpen(HintWay::Item::Complete);
}

std::vector<std::string> OnEnableEvent::GetObjectsBlockedByThis() {
    std::vector<std::string> events;
    bool isItemMissing = false;
    for (const ActionStep& step : _actionSteps) {
        if (!step.IsLogicStep() || step.String1.empty() || step.IsEventDone()) continue;
        events.push_back(step.String1);
        if (!step.String1.starts_with("use_")) continue;
        isItemMissing |= std::ranges::none_of(HintWay::ItemsFor(step.String1), [](const std::string& item) {
            return HintWay::FindItem(item, HintWay::Item::Complete);
        });
    }
    if (!isItemMissing) events.clear();
    return events;
}

void OnEnableLoadEvent::EnableObject() {
    if (!IsDoneForGood()) Executor::Load(_actionSteps, Object());
}

// ---- EnableZone

void EnableZone::OnEnabled() {
    OnEnableEventComplete.Add(this, &EnableZone::SaveEvent);
    Executor::Execute(_actionSteps, Object(), OnEnableEventComplete.Snapshot());
}

void EnableZone::SaveEvent() {
    OnSaveEvent(*this);
    OnEnableEventComplete.Remove(this, &EnableZone::SaveEvent);
}

REGISTER_COMPONENT(OnAwakeEvent);
REGISTER_COMPONENT(OnEnableEvent);
REGISTER_COMPONENT(OnEnableLoadEvent);
REGISTER_COMPONENT(EnableZone);
