#pragma once

#include "core/singleton.h"
#include "engine/objects/scene_object.h"

#include <string>
#include <vector>

// The awards and who has won them. A profile holds the key "Achievement_" and the award's type once it is won.
class AchievementsController : public Singleton<AchievementsController> {
public:
    std::vector<int> Types() const { return {}; }
    void GiveAchievement(int /*achievementIndex*/) {}

    // How a mini-game or hidden-object scene was finished.
    static void CheckHintSkipAchievement(const std::string& /*name*/, bool /*wasUsedHintSkip*/) {}
    static void CheckTimeAchievement(const std::string& /*name*/, float /*seconds*/) {}
    static void CheckFastItemFoundHOAchievements() {}  // once for each find

    // The awards that a finished hidden-object scene has earned.
    static void GiveHintSkipAchievement(const std::string& /*name*/) {}
    static void GiveTimeAchievements(const std::string& /*name*/) {}
    static void GiveHONoMissclickAchievement(const std::string& /*name*/) {}

    // Lets the steps run that the win brings.
    static void ExecuteWinEventAndGiveAchievements(SceneObject& winEvent) { winEvent.SetActive(true); }

protected:
    void OnCreated() override;

private:
    void ReportEndOfContent();  // once, when a player comes who has won everything there is
};
