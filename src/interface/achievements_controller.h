#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "engine/base/event.h"
#include "engine/base/list.h"
#include "interface/achievement_data.h"

#include <string>
#include <utility>
#include <vector>

// The steps that a win brings, which tell when they have ended.
class IWinEvent {
public:
    virtual Event<>& Ended() = 0;

protected:
    ~IWinEvent() = default;
};

// The awards and who has won them. Each is won once: then the profile holds the key "Achievement_" and its number.
//
// Playing reports what happens; awards are given at moments when the player sees them. What was won but not told,
// since the game ended in between, is made up for when play begins again.
class AchievementsController final : public SoleInstance<AchievementsController>, public IGameSystem {
    BOOST_DESCRIBE_CLASS(AchievementsController, (SoleInstance<AchievementsController>), (), (),
                         (_container, _mgHoNamesContainer, _closeUpMgNames))

public:
    static std::string KeyOf(ACHIEVEMENTTYPE type);
    static bool IsEarned(ACHIEVEMENTTYPE type);
    static bool CanBeEarned(ACHIEVEMENTTYPE type);  // there are as many games and searches as it takes
    static void GiveAchievement(ACHIEVEMENTTYPE type);

    const AchievementsContainer& Container() const { return *_container; }
    const AchievementsMgHoNamesContainer& MgHoNamesContainer() const { return _names; }

    // How a mini-game or hidden-object scene was finished.
    static void CheckHintSkipAchievement(const std::string& name, bool wasUsedHintSkip);
    static void CheckTimeAchievement(const std::string& name, float seconds);
    static void CheckFastItemFoundHOAchievements();  // once for each find

    // The awards that it has earned.
    static void GiveHintSkipAchievement(const std::string& name);
    static void GiveTimeAchievements(const std::string& name);
    static void GiveHONoMissclickAchievement(const std::string& name);

    // Lets the steps run that a mini-game's win brings. Its awards come after them.
    static void ExecuteWinEventAndGiveAchievements(SceneObject& winEvent);

    static void CompleteAllAchievements();  // for those who make the game

    // As one of the game's systems.
    void Load() override;

protected:
    void OnCreated() override;

private:
    using Steps = std::vector<std::pair<int, ACHIEVEMENTTYPE>>;  // from so many on

    static bool IsRecording();  // not in every edition
    bool IsKnown(const std::string& name) const;
    void AddStepForAll(Steps& steps, int count, ACHIEVEMENTTYPE type);
    void GiveWhatIsDue();
    void OnWinEventComplete();
    void ReportEndOfContent();  // once, when a player comes who has won everything there is

    Asset<AchievementsContainer> _container;
    Asset<AchievementsMgHoNamesContainer> _mgHoNamesContainer;  // may be left out
    AchievementsMgHoNamesContainer _names;
    List<std::string> _closeUpMgNames;  // games that have no scene of their own

    Steps _mgNoSkip, _hoNoHint;
    List<double> hoPickItemsTimingList;  // when things were found, the latest first
    Subscription _winEvent;
    std::string _winEventSceneName;
};
