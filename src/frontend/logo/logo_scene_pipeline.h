#pragma once

#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"

#include <boost/describe/class.hpp>

#include <memory>
#include <vector>

class SceneLoading;

// One step of the first scene: the consent, the logos. The next one begins when its routine has ended.
struct ILogoSceneProcess {
    virtual Routine Process() = 0;

protected:
    ~ILogoSceneProcess() = default;
};

// Leads through the first scene, step by step, and on to the main menu as soon as the game's systems and the
// services are ready.
class LogoScenePipeline final : public Component {
    BOOST_DESCRIBE_CLASS(LogoScenePipeline, (Component), (), (), (_logoSceneProcesses))

protected:
    void OnStarted() override { StartRoutine(Process()); }

private:
    Routine Process();

    std::vector<Ref<SceneObject>> _logoSceneProcesses;
    std::shared_ptr<SceneLoading> _menu;
};
