#include "frontend/chapter_markers.h"

#include "core/analytics.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "engine/reflection/register.h"
#include "interface/dialogue_events.h"
#include "interface/interface_controller.h"
#include "interface/open_paper.h"
#include "news/cp_controller.h"

namespace {

// The player may also just be arriving where the marker stands.
bool IsAnythingStillTold() {
    return SceneTransition::IsPlayGoingOn() || InterfaceController::IsRequestPerforming() ||
           InterfaceController::IsQuiet() || DialogueEvents::IsDialogueActive() || OpenPaper::HasComeSince(0);
}

}  // namespace

void EndMarker::OnEnabled() {
    Analytics::Report(EventName());
    StartRoutine(GoOn());
}

Routine EndMarker::GoOn() {
    co_await Until([] { return !IsAnythingStillTold(); });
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
