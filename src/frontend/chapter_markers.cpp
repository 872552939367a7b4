#include "frontend/chapter_markers.h"

#include "core/analytics.h"
#include "core/scene_transition.h"
#include "engine/reflection/register.h"

void EndMarker::OnEnabled() {
    Analytics::Report(EventName());
    StartRoutine(GoToCredits());
}

// The player may only just be arriving where the marker stands.
Routine EndMarker::GoToCredits() {
    co_await Until([] { return !SceneTransition::IsLoadingInProgress(); });
    SceneTransition::SwitchToScene("rm_credits");
}

void SendEventStartBG::OnEnabled() { Analytics::Report("StartBG"); }

REGISTER_COMPONENT(SendEventEndGame);
REGISTER_COMPONENT(SendEventFinishBG);
REGISTER_COMPONENT(SendEventStartBG);
