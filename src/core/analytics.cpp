#include "core/analytics.h"

#include "core/analytics_configs.h"
#include "core/apps_flyer_object_installer.h"
#include "core/game_services.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/assets/assets.h"
#include "engine/base/clock.h"
#include "engine/base/package.h"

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

std::string DeviceId() {
    std::string id;
    GameServices::Ask("The device has no number", [&] { id = Ports::Get().device->Id(); });
    return id;
}

std::string ProfileName() {
    const bool hasProfile = PlayerInfo::Instance && !PlayerInfo::Instance->PlayerName().empty();
    return hasProfile ? PlayerInfo::Instance->PlayerName() : "ng_noprofiles";
}

template <class Service>
void Tell(Service& service, const std::string& eventName, const ports::Properties& properties) {
    GameServices::Ask("The event " + eventName + " couldn't be told", [&] { service.Report(eventName, properties); });
}

}  // namespace

void Analytics::Initialize() {
    s_startTime = Clock::Get().RealNow();
    AppsFlyerObjectInstaller::Install();
    GameServices::Ask("Analytics can't begin", [] {
        if (const auto config = Assets::Get().Load<DTDConfig>("DTDConfig"))
            Ports::Get().analytics->Start({config->AndroidAppId(), config->IsDebug()});
        Ports::Get().analytics->SetConsent(true);
    });
}

void Analytics::Report(const std::string& eventName, const ports::Properties& properties) {
    for (const AnalyticType type : {AnalyticType::Appsflyer, AnalyticType::Dev2dev})
        Report(type, eventName, properties);
}

void Analytics::Report(AnalyticType analyticType, const std::string& eventName, const ports::Properties& properties) {
    if (!GameServices::IsInitialized()) return;
    ports::Properties all = DefaultProperties();
    all.insert(all.end(), properties.begin(), properties.end());
    if (analyticType == AnalyticType::Appsflyer)
        Tell(*Ports::Get().attribution, eventName, all);
    else
        Tell(*Ports::Get().analytics, eventName, all);
}

void Analytics::ReportOnly(const std::string& eventName, const ports::Properties& properties) {
    if (GameServices::IsInitialized()) Tell(*Ports::Get().analytics, eventName, properties);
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
    return {{"UUID", DeviceId()},
            {"game_time", std::to_string(static_cast<int>(Clock::Get().RealNow() - s_startTime) % 60)},
            {"session", std::to_string(SaverAdapter::CommonGetInt("session_count"))},
            {"timestamp", LocalTime()},
            {"profile_name", ProfileName()},
            {"game_id", Package::Id},
            {"store", "google_play"}};
}

// ---- events of several senders

void CommonAnalyticsEvents::StartCutSceneReport(const std::string& cutsceneName) {
    Analytics::Report("StartCutScene", {{"cutscene_name", cutsceneName}});
}

void CommonAnalyticsEvents::EndCutSceneReport(const std::string& cutsceneName, bool isSkipped) {
    Analytics::Report("EndCutScene", {{"cutscene_name", cutsceneName}, {"skip", isSkipped ? "True" : "False"}});
}

void CommonAnalyticsEvents::SendClickCrossPromoReport(const std::string& crossPromoId, const std::string& placementId,
                                                      const std::string& adsId, const std::string& option) {
    Analytics::Report(
        "ClickCrosspromo",
        {{"placement_id", placementId}, {"ads_id", adsId}, {"option", option}, {"crosspromo_id", crossPromoId}});
}
