#pragma once

#include "engine/objects/component.h"
#include "interface/achievement_data.h"

#include <memory>

// Tells the player what they have won or collected.
class AchievementsViewController : public Component {
public:
    void Init() {}
    void ShowAchievement(const std::shared_ptr<const AchievementDataSlot>&) {}
    void HideImmediately() {}
};
