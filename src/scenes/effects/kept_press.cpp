#include "scenes/effects/kept_press.h"

#include "core/settings.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "scenes/actions/on_click_event.h"

void KeptPress::Keep() { _isKept = Settings::IsCalm(); }

void KeptPress::OnUpdate() {
    if (!_isKept || InputLock::Get().IsHeld() || (_obstacle && _obstacle->IsActive())) return;
    _isKept = false;
    auto* event = Object().Get<OnClickEvent>();
    if (event && event->IsInputActive()) event->OnPointerDown({});
}

REGISTER_COMPONENT(KeptPress);
