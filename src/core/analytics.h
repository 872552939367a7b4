#pragma once

#include "engine/ports/ports.h"

#include <string>

// Those who are told: the service that asks how players come to the game, and the one for how it is played.
enum class AnalyticType { Appsflyer, Dev2dev };

// Tells what happens in the game to those who want to make it better. Before the services have started it
// tells nothing.
class Analytics {
public:
    static void Initialize();  // the player has agreed
    static void Report(const std::string& eventName, const ports::Properties& properties = {});
    static void Report(AnalyticType analyticType, const std::string& eventName, const ports::Properties& properties);
    static void ReportOnly(const std::string& eventName, const ports::Properties& properties);  // and not who and when
    static void ReportFinished(const std::string& name);  // a game or a search of the story

private:
    static ports::Properties DefaultProperties();

    static inline double s_startTime = 0;
};

// Events that several parts of the game tell in the same words.
namespace CommonAnalyticsEvents {

void StartCutSceneReport(const std::string& cutsceneName);
void EndCutSceneReport(const std::string& cutsceneName, bool isSkipped);
void SendClickCrossPromoReport(const std::string& crossPromoId, const std::string& placementId,
                               const std::string& adsId, const std::string& option);

}  // namespace CommonAnalyticsEvents
