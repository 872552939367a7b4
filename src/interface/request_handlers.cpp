#include "interface/request_handlers.h"

#include "core/analytics.h"
#include "core/game_systems_manager.h"
#include "core/player_info.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "interface/achievements_view_controller.h"
#include "interface/bbt_controller.h"
#include "interface/buttons_view_controller.h"
#include "interface/game_task_controller.h"
#include "interface/interface_controller.h"
#include "interface/interface_of_place.h"
#include "interface/video_controller.h"

#include <algorithm>

std::string PlayVideoHandler::Execute(UIRequest& request) {
    const auto& video = dynamic_cast<UIRequestVideo&>(request);
    if (!VideoController::Instance) return "PlayVideoHandler: nobody can show the film " + video.ScriptableObjectKey;
    const std::string key = video.ScriptableObjectKey;
    const float fadeIn = video.IsNeedFadeOverride ? video.FadeInTime : 0;
    const float fadeOut = video.IsNeedFadeOverride ? video.FadeOutTime : 0.5f;
    const auto onComplete = [key, end = request.Ending()] {
        end();
        const bool isSkipped = VideoController::Instance && VideoController::Instance->IsSkipClicked();
        CommonAnalyticsEvents::EndCutSceneReport(key, isSkipped);
    };
    CommonAnalyticsEvents::StartCutSceneReport(key);
    VideoController::Instance->PlayClipWithSubtitles(key, onComplete, {}, fadeIn, fadeOut);
    return "";
}

std::string GoToSceneHandler::Execute(UIRequest& request) {
    const auto& journey = dynamic_cast<UIRequestGoToScene&>(request);
    _host.StartRoutine(Go(journey.SceneName, journey.AskedIn, request.Ending()));
    return "";
}

// Somebody may be on their way elsewhere just now, and isn't called back. If that was to the menu, the story goes on
// there next time.
Routine GoToSceneHandler::Go(std::string sceneName, std::string askedIn, std::function<void()> end) {
    co_await Until{[] { return !SceneTransition::IsLoadingInProgress(); }};
    if (SceneTransition::CurrentSceneName() != askedIn) co_return end();
    const bool isGoing = SceneTransition::SwitchToScene(sceneName, end, false, end);
    const bool isNextChapter = SceneKind::IsEnd(askedIn) && SceneKind::IsPlayed(sceneName);
    if (isGoing && isNextChapter) ShowInterfaceOf(sceneName);
}

namespace {

Routine SayAfterReading(std::shared_ptr<UIRequestBbt> line) {
    while (OpenPaper::HasComeSince(line->PapersBefore)) co_await NextFrame();
    InterfaceController::AddRequest({line});
}

}  // namespace

void ShowBbtHandler::Execute(BbtController& bubble, UIRequest& request) {
    auto& bbt = dynamic_cast<UIRequestBbt&>(request);
    const bool isWaitedFor = bbt.OnGone != nullptr;  // and the letter couldn't be put away
    if (bbt.State && !isWaitedFor && OpenPaper::HasComeSince(bbt.PapersBefore)) {
        InterfaceController::Instance->StartRoutine(
            SayAfterReading(std::static_pointer_cast<UIRequestBbt>(request.shared_from_this())));
        return request.Complete();
    }
    std::function<void()> onGone = std::exchange(bbt.OnGone, {});
    if (!bbt.State)
        bubble.HideBbt();
    else if (!bbt.IsTooLate)
        bubble.ShowBbt(bbt.Key, bbt.Table, bbt.IsVoiceBbt, std::move(onGone), bbt.Face, bbt.About);
    else if (onGone)
        onGone();
    request.Complete();
}

void GlobalTaskHandler::Execute(GameTaskController& banner, UIRequest& request) {
    const std::string& taskId = dynamic_cast<UIRequestString&>(request).StringParam;
    if (!PlayerInfo::IsStory()) return request.Complete();
    // Who asked waits until the banner has gone. Others needn't if it waits itself, which may be for them, nor in the
    // next place, which brings a panel of its own, nor what the player presses meanwhile.
    const auto letOthersGoOn = [task = request.shared_from_this()] { task->IsDone = true; };
    _leaving = SceneTransition::OnSceneLoadBegun.Listen([letOthersGoOn](const std::string&) { letOthersGoOn(); });
    _goingOn = banner.OnOthersGoOn.Listen(letOthersGoOn);
    const bool isWaitedFor = request.OnComplete != nullptr;
    banner.ShowNewTask(taskId, request.Ending(), isWaitedFor);
}

void SwitchButtonHandler::Execute(ButtonsViewController& buttons, UIRequest& request) {
    const auto& change = dynamic_cast<UIRequestSetButtons&>(request);
    const auto& names = change.ActiveButtons;
    for (const Ref<SceneObject>& button : buttons.Buttons()) {
        if (!button) continue;
        const bool isNamed = std::find(names.begin(), names.end(), button->Name()) != names.end();
        if (change.Mode == SetButtonMode::Override)
            button->SetActive(isNamed);
        else if (isNamed)
            button->SetActive(change.State);
    }
    request.Complete();
}

void ButtonsVisibleHandler::Execute(ButtonsViewController& buttons, UIRequest& request) {
    buttons.SetButtonsView(dynamic_cast<UIRequestBool&>(request).BoolParam, request.Ending());
}

void MenuButtonVisibleHandler::Execute(SceneObject& menuButton, UIRequest& request) {
    menuButton.SetActive(dynamic_cast<UIRequestBool&>(request).BoolParam);
    request.Complete();
}

void AchievementHandler::Execute(AchievementsViewController& view, UIRequest& request) {
    view.ShowAchievement(dynamic_cast<UIRequestAchievementData&>(request).Achievement);
    request.Complete();
}
