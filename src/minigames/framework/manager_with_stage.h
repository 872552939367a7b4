#pragma once

#include "engine/ui/canvas_group.h"
#include "minigames/framework/staged_manager.h"

// A game that a scene writes as its manager alone. The stage comes by itself, unless the scene has it, to say more.
template <class Stage>
class ManagerWithStage : public MgSingleStageManager {
    BOOST_DESCRIBE_CLASS(ManagerWithStage, (MgSingleStageManager), (), (), ())

protected:
    void OnEnabled() override {
        _stage = Object().GetInChildren<Stage>(Search::WithInactive);
        if (!_stage) {
            CanvasGroup::Of(Object());
            _stage = Object().AddComponent<Stage>();
        }
        MgSingleStageManager::OnEnabled();
    }

    Ref<Stage> _stage;
};
