#include "interface/panels.h"

#include "engine/base/report.h"

void Panels::Init(SceneObject* skip, SceneObject* hint, float mobileOffset) {
    if (Mg) Mg->Init(skip, hint);
    if (Inventory) Inventory->Init();
    for (const Ref<UIController>& panel :
         {Ref<UIController>(Mg), Ref<UIController>(Inventory), Ref<UIController>(HoTask), Ref<UIController>(HoItem)}) {
        if (!panel) continue;
        if (!_map.emplace(panel->Object().Name(), panel).second)
            Report::Error("two panels are called '" + panel->Object().Name() + "'");
        panel->SetMobileOffset(mobileOffset);
    }
}

void Panels::Reset() {
    if (Inventory) Inventory->ResetLockOption();
    if (Mg) Mg->UnSubscribe();
}

UIController* Panels::GetPanelByName(const std::string& panelName) const {
    const auto found = _map.find(panelName);
    if (found != _map.end()) return found->second.Get();
    Report::Warning("InterfaceController: InterfaceController does not contain " + panelName);
    return nullptr;
}
