#pragma once

#include "core/saving/level_mode.h"
#include "core/singleton.h"

enum class BONUSROOMMODE { DEFAULT, ACHIEVEMENTS, COLLECTIBLES, SECRETROOM };

// The room from which finished things can be played again.
class BonusRoomController : public StaticInstance<BonusRoomController> {
public:
    static inline LevelMode Mode = LevelMode::none;  // that the player comes back from
    static inline BONUSROOMMODE LoadingMode = BONUSROOMMODE::DEFAULT;
};
