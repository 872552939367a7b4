#pragma once

#include "hidden_objects/framework/ho_manager.h"
#include "tests/scenes/authored_place.h"

// A small scene with the panels that hidden-object scenes need.
class HiddenPlace : public AuthoredPlace {
protected:
    void WakeWithPanels() {
        AddAll(R"([
            { "name": "words", "prefab": "hidden_objects/task_panel" },
            { "name": "pictures", "prefab": "hidden_objects/item_panel" },
            { "name": "hub", "prefab": "hidden_objects/hidden_objects",
              "components": [ { "type": "HOManager", "TaskPanel": "/words", "ItemPanel": "/pictures" } ] } ])");
        Wake();
        HOManager::Instance->Initialize();
        Wait(0.1f);
    }
};
