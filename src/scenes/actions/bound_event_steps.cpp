#include "scenes/actions/bound_event_steps.h"

#include "engine/base/random.h"
#include "engine/input/pointer.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"
#include "scenes/actions/on_enable_event.h"
#include "scenes/location_controller.h"

void BbtRandomPlayer::PlayRandomBbt() {
    if (_bbtKeys.empty()) return;
    InterfaceController::ShowBbtRequest(_bbtKeys[Random::Get().Range(0, static_cast<int>(_bbtKeys.size()))]);
}

void HideBbtBoundEventStep::HideActiveBbt() { InterfaceController::HideBbt(); }

void InvComplexLocationEventLoader::EnableLocationEvent(const std::string& eventName) {
    if (!LocationController::Current) return;
    for (const auto& event : LocationController::Current->GetActiveEvents()) {
        if (!event || event->Name() != eventName) continue;
        if (auto* trigger = event->Get<OnEnableEvent>()) trigger->HandleEnabled();
        return;
    }
}

void PointerDownImitationBoundEventStep::ImitatePointerDownOnObject(SceneObject* object) {
    if (object) Pointer::Get().Send(*object, &IPointerDown::OnPointerDown);
}

REGISTER_COMPONENT(BbtRandomPlayer);
REGISTER_COMPONENT(HideBbtBoundEventStep);
REGISTER_COMPONENT(InvComplexLocationEventLoader);
REGISTER_COMPONENT(PointerDownImitationBoundEventStep);
