#pragma once

#include "interface/interface_controller.h"

// While it lives, the interface shows its buttons, but no panel.
class WithoutPanel {
public:
    WithoutPanel() {
        InterfaceController::MemoryzeState();
        InterfaceController::ShowPanelWithButtonsRequest("", {}, SetButtonMode::Additive, true);
    }
    ~WithoutPanel() { InterfaceController::RestoreState(); }
    WithoutPanel(const WithoutPanel&) = delete;
    WithoutPanel& operator=(const WithoutPanel&) = delete;
};
