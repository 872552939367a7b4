#pragma once

#include "interface/interface_request_handler.h"
#include "interface/panels.h"

// One panel after another, with the input locked: the next one comes when the former has gone.
class ShowHidePanelHandler final : public InterfaceRequestHandler {
public:
    explicit ShowHidePanelHandler(const Panels& panels);
    static bool IsWithoutPanels(const std::string& scene);
    std::string Execute(UIRequest& request) override;
    void HideImmediately();  // and whatever was under way
    UIController* GetActivePanel() const { return _activePanel.Get(); }
    std::string NameOfLast() const { return _lastPanel ? _lastPanel->Object().Name() : ""; }  // which comes unnamed

private:
    using Ending = std::function<void()>;
    void Show(UIController& panel, UIRequest& request);
    void Hide(UIRequest& request);
    Ending Begin(UIRequest& request);

    const Panels& _panels;
    Ref<UIController> _activePanel, _lastPanel;
    bool _isLeaving = false;  // the active one
    int _change = 0;          // whoever belongs to an older one has been overtaken
};
