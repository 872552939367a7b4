#include "core/analytics.h"

#include "core/apps_flyer_object_installer.h"
#include "core/game_services.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/clock.h"

#include <ctime>

namespace {

std::string LocalTime() {
    const std::time_t now = std::time(nullptr);
    std::tm parts{};
    localtime_r(&now, &parts);
    char text[32];
    std::strftime(text, sizeof text, "%m/%d/%Y %H:%M:%S", &parts);
    return text;
}

std::string ProfileName() {
    const bool hasProfile = PlayerInfo::Instance && !PlayerInfo::Instance->PlayerName().empty();
    return hasProfile ? PlayerInfo::Instance->PlayerName() : "ng_noprofiles";
}

}  // namespace

void Analytics::Initialize() {
    s_startTime = Clock::Get().RealNow();
    Ports::Get().analytics->SetConsent(true);
    AppsFlyerObjectInstaller::Install();
}

void Analytics::Report(const std::string& eventName, const ports::Properties& properties) {
    if (!GameServices::IsInitialized()) return;
    ports::Properties all = DefaultProperties();
    all.insert(all.end(), properties.begin(), properties.end());
    ReportOnly(eventName, all);
}

void Analytics::ReportOnly(const std::string& eventName, const ports::Properties& properties) {
    if (GameServices::IsInitialized()) Ports::Get().analytics->Report(eventName, properties);
}

void Analytics::ReportFinished(const std::string& name) {
    const int level = SaverAdapter::CommonPlayerGetInt("dtd_level_mg_ho") + 1;
    SaverAdapter::CommonPlayerSetInt("dtd_level_mg_ho", level);
    SaverAdapter::Save();
    ReportOnly("LevelUp", {{"level", std::to_string(level)}});
    const int seconds = SaverAdapter::CommonPlayerGetInt("replay_timer_" + name);
    ReportOnly("FinishProgression", {{"name", name}, {"duration", std::to_string(seconds)}});
}

ports::Properties Analytics::DefaultProperties() {
    return {{"UUID", Ports::Get().device->Id()},
            {"game_time", std::to_string(static_cast<int>(Clock::Get().RealNow() - s_startTime) % 60)},
            {"session", std::to_string(SaverAdapter::CommonGetInt("session_count"))},
            {"timestamp", LocalTime()},
            {"profile_name", ProfileName()},
            {"game_id", "the_tide_clock"},
            {"store", "google_play"}};
}
