#include "services/restart_game_service.h"

#include "core/kept_objects.h"
#include "core/localization.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/report.h"
#include "engine/content/scenes.h"
#include "engine/input/input.h"
#include "engine/ports/ports.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"

#include <utility>

namespace {

constexpr char SceneName[] = "RestartGame";

}  // namespace

void RestartGameService::RestartGame() {
    if (World::Get().FindScene(SceneName)) return;  // it's under way
    s_isWanted = true;
    if (Scene* scene = Scenes::Get().Load(SceneName)) World::Get().SetActiveScene(*scene);
}

void RestartGameService::OnStarted() {
    if (std::exchange(s_isWanted, false)) return (void)StartRoutine(EraseAll());
    Report::Warning("Nothing was erased: only the game's own window leads here");
    Quit();
}

// First goes whatever might write, then what has been written.
Routine RestartGameService::EraseAll() {
    Ports::Get().analytics->SetConsent(false);
    for (Scene* scene : World::Get().Scenes())
        if (scene != &Object().GetScene()) World::Get().Unload(*scene);
    DontDestroyOnLoadObjectsHandler::DestroyAll();
    co_await RealSeconds(0.5f);
    if (SaverAdapter::DeleteAllData()) {
        Quit();
    } else {
        _message->SetText(LocalizationController::GetLocalizedString("Menu", "erase_failed") + "<br>" +
                          Ports::Get().DataFolder().string());
        _failure->SetActive(true);
    }
}

void RestartGameService::Quit() { Input::Get().WantQuit(); }

REGISTER_COMPONENT(RestartGameService);
