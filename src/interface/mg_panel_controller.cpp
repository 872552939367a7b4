#include "interface/mg_panel_controller.h"

#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"

Routine MGPanelController::Show(bool state, std::function<void()> onComplete) {
    InputLock::Token lock = InputLock::Get().Take(this);
    co_await MovePanelOnYAxis(state ? 0 : _hiddenPosition);
    Object().SetActive(state);
    lock.Release();
    if (onComplete) onComplete();
}

void MGPanelController::HideImmediately() {
    UIController::HideImmediately();
    Object().SetLocalPosition({0, static_cast<float>(_hiddenPosition)});
}

REGISTER_COMPONENT(MGPanelController);
