#pragma once

#include "core/singleton.h"
#include "scenes/scene_transition.h"

#include <functional>
#include <string>
#include <vector>

class BbtController;
class GameTaskController;
class InventoryPanelController;
class TutorialCanvas;
class UIController;

enum class SetButtonMode { Additive, Override };

// Everything that lies over the game, and the queue of what wants to be shown there.
class InterfaceController : public Singleton<InterfaceController> {
public:
    using Callback = std::function<void()>;

    // Its parts; none where it has none.
    static BbtController* Bbt() { return nullptr; }
    static GameTaskController* GameTask() { return nullptr; }
    static TutorialCanvas* Tutorials() { return nullptr; }
    static UIController* GetPanel(const std::string& /*panelName*/) { return nullptr; }
    static InventoryPanelController* InventoryPanel() { return nullptr; }

    // In the queue.
    static void ShowPanelRequest(const std::string& /*panelName*/, const Callback& onComplete = {}) { End(onComplete); }
    static bool IsPanelActive(const std::string& /*panelName*/) { return false; }
    static void HidePanelRequest(const Callback& onComplete = {}) { End(onComplete); }
    static void ShowPanelWithButtonsRequest(const std::string& /*panelName*/, const std::vector<std::string>& /*names*/,
                                            SetButtonMode, bool /*buttonsState*/) {}
    static void ShowTutorialRequest(const std::string& /*tutorialName*/) {}
    static void GoToSceneRequest(const std::string& sceneName) { SceneTransition::SwitchToScene(sceneName); }
    static void ShowBbtRequest(const std::string& /*localizationKey*/, const std::string& /*table*/ = "",
                               bool /*isVoiceBbt*/ = false) {}
    static void ShowNewTaskRequest(const std::string& /*taskId*/) {}
    static void PlayVideoRequest(const std::string& /*videoKey*/, const Callback& onComplete = {},
                                 bool /*isNeedFadeOverride*/ = false, float /*fadeIn*/ = 0, float /*fadeOut*/ = 0) {
        End(onComplete);
    }

    // At once.
    static void ForcedShowPanel(const std::string& /*panelName*/, bool /*show*/, const Callback& onComplete = {}) {
        End(onComplete);
    }
    static void ShowPopup(const std::string& /*popupText*/, bool /*waitBeforeShow*/, const Callback& onComplete = {}) {
        End(onComplete);
    }
    static void HidePopup() {}
    static void HideBbt() {}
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
