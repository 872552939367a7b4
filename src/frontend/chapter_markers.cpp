#include "frontend/chapter_markers.h"

#include "core/analytics.h"
#include "core/player_info.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "core/time_manager.h"
#include "engine/reflection/register.h"
#include "interface/dialogue_events.h"
#include "interface/interface_controller.h"
#include "interface/open_paper.h"
#include "news/cp_controller.h"
#include "scenes/actions/executor.h"

namespace {

// The player may also just be arriving where the marker stands, or look at something that has stopped the time.
bool IsAnythingStillTold() {
    return SceneTransition::IsLoadingInProgress() || SceneTransition::IsPlayGoingOn() ||
           InterfaceController::IsRequestPerforming() || InterfaceController::IsLineToBeRead() ||
           DialogueEvents::IsDialogueActive() || OpenPaper::HasComeSince(0) || TimeManager::Pause();
}

Routine GoToCredits(std::string placement) {
    co_await Until([] { return !IsAnythingStillTold(); });
    const auto goToCredits = [] {
        SceneTransition::SwitchToScene(SceneKind::Credits, [] { PlayerInfo::SetAreCreditsSeen(true); });
    };
    const bool hasNews = CPController::Instance && CPController::Instance->TryShowPromo(placement, goToCredits);
    if (!hasNews) goToCredits();
}

}  // namespace

// It goes on without the marker: a game that is won leads back to its room meanwhile.
void EndMarker::OnEnabled() {
    Analytics::Report(EventName());
    static RoutineHandle s_onTheWay;
    if (!s_onTheWay.IsRunning()) s_onTheWay = Executor::Host(GoToCredits(Placement()));
}

// Another chapter behind the one that is over has an end of its own.
void SendEventFinishBG::OnEnabled() {
    const bool isBack = SceneTransition::IsLoadingInProgress() && PlayerInfo::AreCreditsSeen();
    if (!isBack) EndMarker::OnEnabled();
}

void SendEventStartBG::OnEnabled() { Analytics::Report("StartBG"); }

REGISTER_COMPONENT(SendEventEndGame);
REGISTER_COMPONENT(SendEventFinishBG);
REGISTER_COMPONENT(SendEventStartBG);
