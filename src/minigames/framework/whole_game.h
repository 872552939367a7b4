#pragma once

#include "minigames/framework/staged_manager.h"

// A stage that is a whole game. A scene may write it alone: then it brings the manager, which has these names.
template <class Stage>
class WholeGame : public Stage {
    BOOST_DESCRIBE_CLASS(WholeGame, (Stage), (), (), (_mgName, _mgInfo, _winAction))

protected:
    void OnEnabled() override {
        Stage::OnEnabled();
        SceneObject& object = this->Object();
        if (!object.template GetInParents<MgManager>(Search::WithInactive))
            object.AddComponent(std::make_unique<MgSingleStageManager>(_mgName, _mgInfo, _winAction));
    }

private:
    std::string _mgName, _mgInfo;
    Ref<SceneObject> _winAction;
};
