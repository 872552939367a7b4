#include "frontend/chapter_markers.h"

#include "core/analytics.h"
#include "core/scene_transition.h"
#include "engine/reflection/register.h"
#include "news/cp_controller.h"

void EndMarker::OnEnabled() {
    Analytics::Report(EventName());
    StartRoutine(GoOn());
}

// The player may only just be arriving where the marker stands.
Routine EndMarker::GoOn() {
    co_await Until([] { return !SceneTransition::IsLoadingInProgress(); });
    const bool hasNews = CPController::Instance && CPController::Instance->TryShowPromo(Placement(), &GoToCredits);
    if (!hasNews) GoToCredits();
}

void EndMarker::GoToCredits() { SceneTransition::SwitchToScene("rm_credits"); }

void SendEventStartBG::OnEnabled() { Analytics::Report("StartBG"); }

REGISTER_COMPONENT(SendEventEndGame);
REGISTER_COMPONENT(SendEventFinishBG);
REGISTER_COMPONENT(SendEventStartBG);
