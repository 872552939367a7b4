#pragma once

#include "hidden_objects/framework/drop_tasks.h"

// The pictures of the panel are dragged to their places in the scene.
class HOStageDropFromItemPanel final : public DropStageOf<HOTaskDropFromItemPanel> {
    using Base = DropStageOf<HOTaskDropFromItemPanel>;
    BOOST_DESCRIBE_CLASS(HOStageDropFromItemPanel, (Base), (delayAfterDropTime), (), (_itemPanelCustomParameters))

public:
    float delayAfterDropTime = 0;  // before it vanishes in what it completes

    void LoadStage() override;

protected:
    float PauseAfterDrop() const override { return delayAfterDropTime; }

private:
    ItemPanelSettings _itemPanelCustomParameters;
};

// Likewise, but each thing must first be found in the scene.
class HOStageFindAndDropFromItemPanel final : public DropStageOf<HOTaskFindAndDropFromItemPanel> {
    using Base = DropStageOf<HOTaskFindAndDropFromItemPanel>;
    BOOST_DESCRIBE_CLASS(HOStageFindAndDropFromItemPanel, (Base), (), (), (_itemPanelCustomParameters))

public:
    void LoadStage() override;

protected:
    const HOZoneComponent* ZoneForLocks() const override;  // an open close-up keeps nothing back

private:
    ItemPanelSettings _itemPanelCustomParameters;
};
