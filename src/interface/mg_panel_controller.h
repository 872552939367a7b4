#pragma once

#include "interface/ui_controller.h"

#include <string>

// What the HUD shows while a mini-game is open: what there is to do, and buttons to begin anew and to skip.
class MGPanelController : public UIController {
public:
    void SetSkipReset(std::function<void()> /*skip*/, std::function<void()> /*reset*/) {}
    void SetMgInfo(const std::string& /*infoKey*/) {}  // of the table "Mg_info"
    void SetLocalizedMgInfo(const std::string& /*localizedText*/) {}
};
