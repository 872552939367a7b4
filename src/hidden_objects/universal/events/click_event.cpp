#include "hidden_objects/universal/events/click_event.h"

#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_miss_clicks.h"

void UniversalHOStageClassicEventClick::Init() {
    if (_clickObject)
        _clickObject->Init(*this);
    else
        Report::Error(Object().Path() + " has nothing to press");
}

AUniversalHOStageClassicEvent::Parts UniversalHOStageClassicEventClick::AllParts() const {
    return _clickObject ? Parts{_clickObject.Get()} : Parts{};
}

void UniversalHOStageClassicEventClickObject::UpdateInput() {
    const auto& event = _universalHOStageClassicEventClick;
    SetInput(!IsLocked() && !IsHidden() && !(event && event->IsCompleted()));
}

void UniversalHOStageClassicEventClickObject::OnPointerDown(const PointerEvent&) {
    HOMissClickManager::OnHit();
    if (_universalHOStageClassicEventClick)
        _universalHOStageClassicEventClick->SetCompletedInRuntime();
    else
        Report::Warning("Object with name \"" + Object().Name() + "\" - _universalHOStageClassicEventClick is null!");
}

REGISTER_COMPONENT(UniversalHOStageClassicEventClick);
REGISTER_COMPONENT(UniversalHOStageClassicEventClickObject);
