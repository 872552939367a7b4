#include "scenes/effects/kept_press.h"

#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/reflection/register.h"
#include "interface/bbt_controller.h"
#include "interface/interface_controller.h"
#include "scenes/actions/on_click_event.h"

bool KeptPress::IsPressedBehindLine() const {
    if (!Input::Get().WasPressed() || !InterfaceController::IsLineToBeRead()) return false;
    const auto isNoLine = [](const SceneObject& hit) { return !hit.GetInParents<BbtController>(); };
    return Pointer::Get().HitAt(Input::Get().Position(), isNoLine) == &Object();
}

void KeptPress::OnUpdate() {
    if (IsPressedBehindLine()) _isKept = true;
    if (!_isKept || InputLock::Get().IsHeld()) return;
    _isKept = false;
    auto* event = Object().Get<OnClickEvent>();
    if (event && event->IsInputActive()) event->OnPointerDown({});
}

REGISTER_COMPONENT(KeptPress);
