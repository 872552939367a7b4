#pragma once

#include "engine/base/list.h"
#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"

#include <boost/describe/class.hpp>

#include <memory>

class SceneLoading;

// One step of the first scene: the consent, the logos. The next one begins when its routine has ended.
struct ILogoSceneProcess {
    virtual Routine Process() = 0;

protected:
    ~ILogoSceneProcess() = default;
};

// Asks whether the player may be followed from one program to another. Only one maker's phones want that to be asked,
// and the game isn't on them: so the step ends at once.
class AppTransparencyTrackingRequestor final : public Component, public ILogoSceneProcess {
    BOOST_DESCRIBE_CLASS(AppTransparencyTrackingRequestor, (Component), (), (), ())

public:
    Routine Process() override;
};

// Leads through the first scene, step by step, and on to the main menu as soon as the game's systems and the
// services are ready.
class LogoScenePipeline final : public Component {
    BOOST_DESCRIBE_CLASS(LogoScenePipeline, (Component), (), (), (_logoSceneProcesses))

protected:
    void OnStarted() override { StartRoutine(Process()); }

private:
    Routine Process();

    List<Ref<SceneObject>> _logoSceneProcesses;
    std::shared_ptr<SceneLoading> _menu;
};
