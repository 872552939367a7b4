#include "scenes/replay_end.h"

#include "core/localization.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/sound/audio_system.h"
#include "core/time_texts.h"
#include "interface/bonus_room_door.h"
#include "interface/interface_controller.h"

void ReplayEnd::ShowTimes(const std::string& name, float seconds) {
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

void ReplayEnd::Leave() {
    AudioSystem::StopAllVoices(false);
    AudioSystem::StopAllEffects();
    InterfaceController::CloseMessageWindow();
    BonusRoomDoor::Mode = PlayerInfo::CurrentLevelMode();
    PlayerInfo::SetCurrentLevelMode(LevelMode::none);
    SceneTransition::SwitchToScene("BonusRoom");
}
