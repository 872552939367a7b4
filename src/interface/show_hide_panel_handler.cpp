#include "interface/show_hide_panel_handler.h"

#include "core/game_systems_manager.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"

namespace {

bool HasPanelsNow() {
    return GameSystemsManager::Instance && GameSystemsManager::Instance->IsLoaded() &&
           !ShowHidePanelHandler::IsWithoutPanels(SceneTransition::CurrentSceneName());
}

}  // namespace

bool ShowHidePanelHandler::IsWithoutPanels(const std::string& scene) {
    return scene == "BonusRoom" || scene == "ShopScreen" || SceneKind::IsEnd(scene);
}

ShowHidePanelHandler::ShowHidePanelHandler(const Panels& panels)
    : _panels(panels), _activePanel(panels.Inventory), _lastPanel(panels.Inventory) {}

std::string ShowHidePanelHandler::Execute(UIRequest& request) {
    const auto& change = dynamic_cast<UIRequestPanel&>(request);
    if (!change.State)
        Hide(request);
    else if (!HasPanelsNow())
        request.SetDone();
    else if (UIController* panel =
                 change.PanelName.empty() ? _lastPanel.Get() : _panels.GetPanelByName(change.PanelName))
        Show(*panel, request);
    else {
        request.SetDone();
        return "ShowPanelHandler: InterfaceController does not contain panel " + change.PanelName;
    }
    return "";
}

void ShowHidePanelHandler::Show(UIController& panel, UIRequest& request) {
    const Ref<UIController> former = _activePanel;
    if (former) _lastPanel = former;
    if (former == &panel && !_isLeaving) return request.Complete();

    const auto show = [this, next = Ref(panel)](const Ending& end) {
        _isLeaving = false;
        _activePanel = next;
        if (next) next->Show(end);
    };
    const Ending end = Begin(request);
    if (!former || former == &panel) return show(end);
    _isLeaving = true;
    former->Hide([this, show, end, change = _change] {
        if (change == _change)
            show(end);
        else
            end();
    });
}

void ShowHidePanelHandler::Hide(UIRequest& request) {
    if (!_activePanel) return request.Complete();
    _lastPanel = _activePanel;
    const Ending end = Begin(request);
    _isLeaving = true;
    _activePanel->Hide([this, end, change = _change] {
        if (change == _change) {
            _isLeaving = false;
            _activePanel = nullptr;
        }
        end();
    });
}

void ShowHidePanelHandler::HideImmediately() {
    ++_change;
    _isLeaving = false;
    if (!_activePanel) return;
    _lastPanel = _activePanel;
    _activePanel = nullptr;
    _lastPanel->HideImmediately();
}

ShowHidePanelHandler::Ending ShowHidePanelHandler::Begin(UIRequest& request) {
    ++_change;
    return EndingUnderLock(request);
}
