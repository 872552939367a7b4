#include "frontend/chapter_markers.h"

#include "core/analytics.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_kind.h"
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
    const auto goToCredits = [key = EventName()] {
        SceneTransition::SwitchToScene(SceneKind::Credits, [key] {
            SaverAdapter::SetBool(key, true);
            SaverAdapter::Save();
        });
    };
    const bool hasNews = CPController::Instance && CPController::Instance->TryShowPromo(Placement(), goToCredits);
    if (!hasNews) goToCredits();
}

bool EndMarker::AreCreditsSeen() const { return SaverAdapter::GetBool(EventName()); }

void SendEventFinishBG::OnEnabled() {
    if (!AreCreditsSeen()) EndMarker::OnEnabled();
}

void SendEventStartBG::OnEnabled() { Analytics::Report("StartBG"); }

REGISTER_COMPONENT(SendEventEndGame);
REGISTER_COMPONENT(SendEventFinishBG);
REGISTER_COMPONENT(SendEventStartBG);
