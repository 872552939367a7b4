/*
 * Leads to the bonus room: inside it the wish goes out as an event, elsewhere mode and former
 * scene are stored once the switch is accepted.
 */
#include "interface/bonus_room_door.h"

#include "core/scene_transition.h"

bool BonusRoomDoor::IsHere() { return SceneTransition::CurrentSceneName() == "BonusRoom"; }

void BonusRoomDoor::Open(BONUSROOMMODE mode) {
    if (IsHere()) return OnWanted(mode);
    const auto stay = [] { LoadingMode = BONUSROOMMODE::DEFAULT; };
    const std::string former = SceneTransition::CurrentSceneName();
    if (!SceneTransition::SwitchToScene("BonusRoom", {}, false, stay)) return;
    LoadingMode = mode;
    FormerScene = former;
}
