#include "interface/inventory_panel_controller.h"

#include "engine/input/input_lock.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"

Routine InventoryPanelController::Show(bool state, std::function<void()> onComplete) {
    InputLock::Token lock = InputLock::Get().Take(this);
    co_await MovePanelOnYAxis(state ? 0 : _hiddenPosition);
    lock.Release();
    if (onComplete) onComplete();
}

void InventoryPanelController::HideImmediately() {
    UIController::HideImmediately();
    Object().SetLocalPosition({0, static_cast<float>(_hiddenPosition)});
}

REGISTER_COMPONENT(InventoryPanelController);
