#pragma once

#include "hidden_objects/framework/drop_tasks.h"

// The same in a small scene.
class MiniHOStageDragDrop final : public DropStageOf<HOTaskDragDrop> {
    using Base = DropStageOf<HOTaskDragDrop>;
    BOOST_DESCRIBE_CLASS(MiniHOStageDragDrop, (Base), (MiniItemPanelCellsCount), (), (_panelMode))

public:
    enum class PanelMode { MiniTaskPanel = 1, MiniItemPanel = 2, BigTextCounter = 3 };
    BOOST_DESCRIBE_NESTED_ENUM(PanelMode, MiniTaskPanel, MiniItemPanel, BigTextCounter)

    int MiniItemPanelCellsCount = 3;  // in view

    void LoadStage() override;

protected:
    Shown HowTasksAreShown() const override;
    bool DoPadlocksHold() const override { return false; }

private:
    PanelMode _panelMode = PanelMode::MiniTaskPanel;
};
