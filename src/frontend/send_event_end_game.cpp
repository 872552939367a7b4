#include "frontend/send_event_end_game.h"

#include "engine/reflection/register.h"
#include "scenes/scene_transition.h"
#include "services/analytics.h"

void SendEventEndGame::OnEnabled() {
    Analytics::Report("EndGame");
    GoToCredits();
}

void SendEventEndGame::GoToCredits() { SceneTransition::SwitchToScene("rm_credits"); }

REGISTER_COMPONENT(SendEventEndGame);
