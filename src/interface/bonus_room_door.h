#pragma once

#include "core/saving/level_mode.h"
#include "engine/base/event.h"

#include <boost/describe/enum.hpp>

#include <string>

// What there is to see in the bonus room from near by.
enum class BONUSROOMMODE { DEFAULT, ACHIEVEMENTS, COLLECTIBLES, SECRETROOM };
BOOST_DESCRIBE_ENUM(BONUSROOMMODE, DEFAULT, ACHIEVEMENTS, COLLECTIBLES, SECRETROOM)

// The bonus room as those know it who lead there.
class BonusRoomDoor {
public:
    static inline LevelMode Mode = LevelMode::none;  // that the player comes back from

    // What is shown first. Anything but DEFAULT also means that the player came out of the middle of play, and that
    // the way out leads back there.
    static inline BONUSROOMMODE LoadingMode = BONUSROOMMODE::DEFAULT;
    static inline std::string FormerScene;

    static bool IsHere();
    static bool IsHere(BONUSROOMMODE mode) { return IsHere() && s_shown == mode; }
    static void Open(BONUSROOMMODE mode);  // from wherever the player is

protected:
    static inline Event<BONUSROOMMODE> OnWanted;  // the player is here already
    static inline BONUSROOMMODE s_shown = BONUSROOMMODE::DEFAULT;
};
