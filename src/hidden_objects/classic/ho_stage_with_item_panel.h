#pragma once

#include "hidden_objects/framework/find_stage.h"

class AudioClip;

enum class ItemPanelConterMode { Standart, Fill };
BOOST_DESCRIBE_ENUM(ItemPanelConterMode, Standart, Fill)

// The tasks are pictures: of each task the object called as it and "ItemPanelObject". Only things whose pictures are
// in view can be found.
class HOStageWithItemPanel final : public FindStage {
    BOOST_DESCRIBE_CLASS(HOStageWithItemPanel, (FindStage), (CustomFoundSound), (),
                         (_itemPanelConterMode, _fillMode, _itemPanelCustomParameters))

public:
    Asset<AudioClip> CustomFoundSound;

    void Init(StagedHOController& controller) override;
    void LoadStage() override;

protected:
    void PlayFoundSound() const override;

private:
    std::vector<ItemPanelElementInfo> Pictures();

    ItemPanelConterMode _itemPanelConterMode = ItemPanelConterMode::Standart;
    FillMode _fillMode = FillMode::Vertical;
    ItemPanelSettings _itemPanelCustomParameters;
};
