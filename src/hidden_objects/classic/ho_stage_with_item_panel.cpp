#include "hidden_objects/classic/ho_stage_with_item_panel.h"

#include "core/sound/audio_system.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "interface/interface_controller.h"

IHOTaskPanel* HOStageWithItemPanel::Panel() const { return HOManager::Instance->ItemPanel.Get(); }

void HOStageWithItemPanel::LoadStage() {
    HOStageBase::LoadStage();
    InterfaceController::ShowPanelRequest("hoItemPanel");
    HOManager::Instance->ItemPanel->LoadItemPanelWithoutCopy(_itemPanelCustomParameters, Elements(),
                                                             _renamedPanelTitleKey, {});
    UpdateInputs();
    UpdateLockedTaskIndication();
}

std::vector<ItemPanelElementInfo> HOStageWithItemPanel::Elements() const {
    std::vector<ItemPanelElementInfo> elements;
    for (const HOTask& task : TaskList) {
        ItemPanelElementInfo element;
        element.TaskName = task.TaskName;
        element.TaskGameObjectsCount = static_cast<int>(task.ListTaskGameObjects.size());
        element.TaskItemPanelObject = HOManager::FindObjectsByName(task.TaskName + "ItemPanelObject");
        if (!element.TaskItemPanelObject)
            Report::Error("the task '" + task.TaskName + "' has no picture and can't be found");
        if (_itemPanelConterMode == ItemPanelConterMode::Fill)
            element.CounterMode = ItemPanelElementCounterMode::FillImage;
        element.FillMode = _fillMode;
        elements.push_back(element);
    }
    return elements;
}

void HOStageWithItemPanel::PlayFoundSound() const {
    if (CustomFoundSound)
        AudioSystem::PlayEffectSound(CustomFoundSound);
    else
        FindStage::PlayFoundSound();
}

REGISTER_RECORD(HOStageWithItemPanel);
