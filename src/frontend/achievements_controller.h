#pragma once

#include "core/singleton.h"

#include <vector>

// The awards and who has won them. A profile holds the key "Achievement_" and the award's type once it is won.
class AchievementsController : public Singleton<AchievementsController> {
public:
    std::vector<int> Types() const { return {}; }
    void GiveAchievement(int /*achievementIndex*/) {}
};
