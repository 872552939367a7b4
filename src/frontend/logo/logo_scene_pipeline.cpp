#include "frontend/logo/logo_scene_pipeline.h"

#include "core/game_systems_manager.h"
#include "engine/reflection/register.h"
#include "scenes/scene_transition.h"
#include "services/game_services.h"

Routine LogoScenePipeline::Process() {
    for (const Ref<SceneObject>& step : _logoSceneProcesses)
        if (ILogoSceneProcess* process = step ? step->Get<ILogoSceneProcess>() : nullptr) co_await process->Process();
    const auto isReady = [] {
        return GameSystemsManager::Instance && GameSystemsManager::Instance->IsInitialized() &&
               GameServices::IsInitialized();
    };
    co_await Until(isReady);
    SceneTransition::SwitchToScene("MainMenuPort");
}

REGISTER_COMPONENT(LogoScenePipeline);
