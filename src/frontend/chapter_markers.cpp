#include "frontend/chapter_markers.h"

#include "core/analytics.h"
#include "core/saving/saver_adapter.h"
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

Routine GoToCredits(std::string event, std::string placement) {
    co_await Until([] { return !IsAnythingStillTold(); });
    const auto goToCredits = [event] {
        SceneTransition::SwitchToScene(SceneKind::Credits, [event] {
            SaverAdapter::SetBool(event, true);
            SaverAdapter::Save();
        });
    };
    const bool hasNews = CPController::Instance && CPController::Instance->TryShowPromo(placement, goToCredits);
    if (!hasNews) goToCredits();
}

const char* NameOfEnd(LevelMode chapter) {
    return chapter == LevelMode::bonus ? SendEventFinishBG::Name : SendEventEndGame::Name;
}

}  // namespace

bool EndMarker::HaveLedToCredits(LevelMode chapter) {
    return SaverAdapter::GetBool(NameOfEnd(chapter), false, chapter);
}
void EndMarker::ForgetCredits(LevelMode chapter) { SaverAdapter::SetBool(NameOfEnd(chapter), false, chapter); }

// It goes on without the marker: a game that is won leads back to its room meanwhile.
void EndMarker::OnEnabled() {
    Analytics::Report(EventName());
    static RoutineHandle s_onTheWay;
    if (!s_onTheWay.IsRunning()) s_onTheWay = Executor::Host(GoToCredits(EventName(), Placement()));
}

// Another chapter behind the one that is over has an end of its own.
void SendEventFinishBG::OnEnabled() {
    const bool isBack = SceneTransition::IsLoadingInProgress() && SaverAdapter::GetBool(Name);
    if (!isBack) EndMarker::OnEnabled();
}

void SendEventStartBG::OnEnabled() { Analytics::Report("StartBG"); }

REGISTER_COMPONENT(SendEventEndGame);
REGISTER_COMPONENT(SendEventFinishBG);
REGISTER_COMPONENT(SendEventStartBG);
