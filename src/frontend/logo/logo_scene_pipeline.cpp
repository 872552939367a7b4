#include "frontend/logo/logo_scene_pipeline.h"

#include "core/game_systems_manager.h"
#include "engine/reflection/register.h"
#include "scenes/scene_transition.h"

Routine LogoScenePipeline::Process() {
    for (const Ref<SceneObject>& step : _logoSceneProcesses)
        if (ILogoSceneProcess* process = step ? step->Get<ILogoSceneProcess>() : nullptr) co_await process->Process();
    while (!GameSystemsManager::Instance || !GameSystemsManager::Instance->IsInitialized()) co_await NextFrame();
    SceneTransition::SwitchToScene("MainMenuPort");
}

REGISTER_COMPONENT(LogoScenePipeline);
