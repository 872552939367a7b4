#pragma once

#include "core/singleton.h"

#include <functional>
#include <string>
#include <vector>

enum class SetButtonMode { Additive, Override };

// Everything that lies over the game, and the queue of what wants to be shown there.
class InterfaceController : public Singleton<InterfaceController> {
public:
    using Callback = std::function<void()>;

    // In the queue.
    static void ShowPanelRequest(const std::string& /*panelName*/, const Callback& onComplete = {}) { End(onComplete); }
    static void HidePanelRequest(const Callback& onComplete = {}) { End(onComplete); }
    static void ShowPanelWithButtonsRequest(const std::string& /*panelName*/, const std::vector<std::string>& /*names*/,
                                            SetButtonMode, bool /*buttonsState*/) {}
    static void ShowTutorialRequest(const std::string& /*tutorialName*/) {}

    // At once.
    static void ForcedShowPanel(const std::string& /*panelName*/, bool /*show*/, const Callback& onComplete = {}) {
        End(onComplete);
    }
    static void ShowPopup(const std::string& /*popupText*/, bool /*waitBeforeShow*/, const Callback& onComplete = {}) {
        End(onComplete);
    }
    static void HidePopup() {}
    static void OpenMessageWindow(const std::string& /*message*/, bool /*toShowOnlyOkButton*/,
                                  const Callback& buttonOkYesListener = {}, const Callback& /*buttonNo*/ = {}) {
        End(buttonOkYesListener);
    }
    static void CloseMessageWindow() {}

private:
    static void End(const Callback& onComplete) {
        if (onComplete) onComplete();
    }
};
