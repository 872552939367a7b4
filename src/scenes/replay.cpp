#include "scenes/replay.h"

#include "core/analytics.h"
#include "core/localization.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "core/sound/audio_system.h"
#include "core/time_texts.h"
#include "interface/bonus_room_door.h"
#include "interface/interface_controller.h"

#include <algorithm>
#include <optional>

namespace {

struct Place {
    LevelMode mode;
    std::string scene;
};
std::optional<Place> s_placeInStory;  // that the player came from
Subscription s_change;

// What still runs in the old scene belongs to it and is saved where it should be.
bool GoTo(const Place& place, bool isStory) {
    if (!SceneTransition::SwitchToScene(place.scene, {}, true, [] { s_change.End(); })) return false;
    s_change = SceneTransition::OnSceneLoadBegun.Listen([mode = place.mode, isStory](const std::string&) {
        s_change.End();
        PlayerInfo::Instance->IsStoryMode = isStory;
        PlayerInfo::SetCurrentLevelMode(mode);
        if (isStory) InterfaceController::RestoreState();
    });
    return true;
}

}  // namespace

void Replay::Begin(const std::string& scene) {
    const bool isSearch = SceneKind::IsSearch(scene);
    const LevelMode mode = isSearch ? LevelMode::replayHO : LevelMode::replayMG;
    std::optional<Place> from;
    if (PlayerInfo::Instance->IsStoryMode)
        from = Place{PlayerInfo::CurrentLevelMode(), SceneTransition::CurrentSceneName()};
    if (!GoTo({mode, scene}, false)) return;
    s_placeInStory = from;
    if (from) InterfaceController::MemoryzeState();
    SaverAdapter::ClearLevelProgress(mode);
    Analytics::Report("PlayPG", {{"paidgame_type", isSearch ? "ho" : "mg"}, {"paidgame_id", scene}});
    InterfaceController::HidePopup();
}

std::string Replay::WayBack() { return s_placeInStory ? s_placeInStory->scene : "BonusRoom"; }

void Replay::ShowTimes(const std::string& name, float seconds) {
    const std::string key = "replay_timer_" + name;
    const int current = static_cast<int>(seconds);
    const int best = std::min(current, SaverAdapter::CommonPlayerGetInt(key, current));
    if (best == current) {
        SaverAdapter::CommonPlayerSetInt(key, best);
        SaverAdapter::Save();
    }

    const auto text = [](const char* id) { return LocalizationController::GetLocalizedString("BonusRoom", id); };
    const std::string message = text("great_work_message") + "\n\n" + text("mg_ho_current_time") + "\n" +
                                TimerMethods::ConvertSecondsToTimeString(current) + "\n\n" + text("mg_ho_best_time") +
                                "\n" + TimerMethods::ConvertSecondsToTimeString(best);
    InterfaceController::OpenMessageWindow(message, true, Leave);
}

void Replay::Leave() {
    AudioSystem::StopAllVoices(false);
    AudioSystem::StopAllEffects();
    InterfaceController::CloseMessageWindow();
    if (s_placeInStory) {
        GoTo(*s_placeInStory, true);
        return;
    }
    BonusRoomDoor::Mode = PlayerInfo::CurrentLevelMode();
    PlayerInfo::SetCurrentLevelMode(LevelMode::none);
    SceneTransition::SwitchToScene("BonusRoom");
}
