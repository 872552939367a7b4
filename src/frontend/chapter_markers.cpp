#include "frontend/chapter_markers.h"

#include "engine/reflection/register.h"
#include "scenes/scene_transition.h"
#include "services/analytics.h"

void EndMarker::OnEnabled() {
    Analytics::Report(EventName());
    GoToCredits();
}

void EndMarker::GoToCredits() { SceneTransition::SwitchToScene("rm_credits"); }

void SendEventStartBG::OnEnabled() { Analytics::Report("StartBG"); }

REGISTER_COMPONENT(SendEventEndGame);
REGISTER_COMPONENT(SendEventFinishBG);
REGISTER_COMPONENT(SendEventStartBG);
