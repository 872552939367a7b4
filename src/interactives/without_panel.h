#pragma once

#include "interface/interface_controller.h"

// While it lives, the interface shows its buttons, or only the named ones, but no panel.
class WithoutPanel {
public:
    explicit WithoutPanel(const std::vector<std::string>& onlyButtons = {}) {
        InterfaceController::MemoryzeState();
        const SetButtonMode mode = onlyButtons.empty() ? SetButtonMode::Additive : SetButtonMode::Override;
        InterfaceController::ShowPanelWithButtonsRequest("", onlyButtons, mode, true);
    }
    ~WithoutPanel() { InterfaceController::RestoreState(); }
    WithoutPanel(const WithoutPanel&) = delete;
    WithoutPanel& operator=(const WithoutPanel&) = delete;
};
