#pragma once

#include "hidden_objects/framework/drop_tasks.h"

// Things are brought to their places, in a whole scene.
class HOStageDragDrop final : public DropStageOf<HOTaskDragDrop> {
    using Base = DropStageOf<HOTaskDragDrop>;
    BOOST_DESCRIBE_CLASS(HOStageDragDrop, (Base), (), (), (_panelMode, _itemPanelCustomParameters))

public:
    enum class PanelMode { TaskPanel = 1, ItemPanel = 2, BigTextCounter = 3 };
    BOOST_DESCRIBE_NESTED_ENUM(PanelMode, TaskPanel, ItemPanel, BigTextCounter)

    void LoadStage() override;

protected:
    Shown HowTasksAreShown() const override;
    bool DoPadlocksHold() const override { return false; }

private:
    PanelMode _panelMode = PanelMode::ItemPanel;
    ItemPanelSettings _itemPanelCustomParameters;
};
