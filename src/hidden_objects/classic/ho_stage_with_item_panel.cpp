#include "hidden_objects/classic/ho_stage_with_item_panel.h"

#include "core/sound/audio_system.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"

void HOStageWithItemPanel::Init(StagedHOController& controller) {
    FindStage::Init(controller);
    for (const HOTask& task : TaskList) PutAway(Ref<SceneObject>(FindPictureOf(task)));  // until the panel takes it
}

void HOStageWithItemPanel::LoadStage() {
    FindStage::LoadStage();
    _panel.Show(StagePanel::Kind::Pictures);
    _panel.LoadPictures(Pictures(), _itemPanelCustomParameters);
    UpdateInputs();
    UpdateLockedTaskIndication();
}

std::vector<ItemPanelElementInfo> HOStageWithItemPanel::Pictures() {
    std::vector<ItemPanelElementInfo> pictures;
    for (const HOTask& task : TaskList) {
        ItemPanelElementInfo picture;
        picture.TaskName = task.TaskName;
        picture.TaskGameObjectsCount = static_cast<int>(task.ListTaskGameObjects.size());
        picture.TaskItemPanelObject = FindPictureOf(task);
        if (_itemPanelConterMode == ItemPanelConterMode::Fill)
            picture.CounterMode = ItemPanelElementCounterMode::FillImage;
        picture.FillMode = _fillMode;
        pictures.push_back(picture);
    }
    return pictures;
}

void HOStageWithItemPanel::PlayFoundSound() const {
    if (CustomFoundSound)
        AudioSystem::PlayEffectSound(CustomFoundSound);
    else
        FindStage::PlayFoundSound();
}

REGISTER_RECORD(HOStageWithItemPanel);
