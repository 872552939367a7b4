#pragma once

#include "hidden_objects/framework/drop_tasks.h"

// What small scenes have in common where something is dragged from their panel or into it.
template <class Task>
class MiniDropStage : public DropStageOf<Task> {
    using Base = DropStageOf<Task>;
    BOOST_DESCRIBE_CLASS(MiniDropStage, (Base), (MiniItemPanelCellsCount), (), ())

public:
    int MiniItemPanelCellsCount = 3;  // in view

    void LoadStage() override {
        Base::LoadStage();
        this->LoadSmallPanel(MiniItemPanelCellsCount);
    }

protected:
    float PauseAfterDrop() const override { return 0.3f; }
};

class MiniHOStageDropFromItemPanel final : public MiniDropStage<HOTaskDropFromItemPanel> {
    using Base = MiniDropStage<HOTaskDropFromItemPanel>;
    BOOST_DESCRIBE_CLASS(MiniHOStageDropFromItemPanel, (Base), (), (), ())
};

class MiniHOStageDropInItemPanel final : public MiniDropStage<HOTaskDropInItemPanel> {
    using Base = MiniDropStage<HOTaskDropInItemPanel>;
    BOOST_DESCRIBE_CLASS(MiniHOStageDropInItemPanel, (Base), (), (), ())
};

class MiniHOStageFindAndDropFromItemPanel final : public MiniDropStage<HOTaskFindAndDropFromItemPanel> {
    using Base = MiniDropStage<HOTaskFindAndDropFromItemPanel>;
    BOOST_DESCRIBE_CLASS(MiniHOStageFindAndDropFromItemPanel, (Base), (), (), ())

protected:
    float PauseAfterDrop() const override { return 0; }
};
