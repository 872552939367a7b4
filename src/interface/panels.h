#pragma once

#include "engine/objects/scene_object.h"
#include "interface/ho_panel_controller.h"
#include "interface/inventory_panel_controller.h"
#include "interface/mg_panel_controller.h"

#include <map>
#include <string>

// The panels at the lower edge, of which one is out at a time. They go by the names of their objects:
// "inventoryPanel", "mgPanel", "hoTaskPanel", "hoItemPanel".
struct Panels {
    Ref<InventoryPanelController> Inventory;
    Ref<MGPanelController> Mg;
    Ref<HOPanelController> HoTask, HoItem;

    void Init(SceneObject* skip, SceneObject* hint, float mobileOffset);
    void Reset();
    UIController* GetPanelByName(const std::string& panelName) const;  // none, which is reported

private:
    std::map<std::string, Ref<UIController>> _map;
};
BOOST_DESCRIBE_STRUCT(Panels, (), (Inventory, Mg, HoTask, HoItem))
