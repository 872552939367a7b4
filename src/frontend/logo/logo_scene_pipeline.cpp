#include "frontend/logo/logo_scene_pipeline.h"

#include "core/game_services.h"
#include "core/game_systems_manager.h"
#include "core/scene_transition.h"
#include "engine/content/scenes.h"
#include "engine/reflection/register.h"

namespace {

const std::string Menu = "MainMenuPort";

}  // namespace

Routine AppTransparencyTrackingRequestor::Process() {
    Object().SetActive(true);
    co_return;
}

Routine LogoScenePipeline::Process() {
    _menu = Scenes::Get().LoadInBackground(Menu);  // its pictures are there when the logos are over
    for (const Ref<SceneObject>& step : _logoSceneProcesses)
        if (ILogoSceneProcess* process = step ? step->Get<ILogoSceneProcess>() : nullptr) co_await process->Process();
    const auto isReady = [] {
        return GameSystemsManager::Instance && GameSystemsManager::Instance->IsInitialized() &&
               GameServices::IsInitialized();
    };
    co_await Until(isReady);
    SceneTransition::SwitchToScene(Menu);
}

REGISTER_COMPONENT(AppTransparencyTrackingRequestor);
REGISTER_COMPONENT(LogoScenePipeline);
