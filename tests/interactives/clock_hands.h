#pragma once

#include "engine/objects/scene_object.h"
#include "tests/driver/play.h"

// Turns the "hour" or the "minute" of the workshop's cuckoo to where it belongs.
inline void TurnHand(Play& game, const std::string& hand) {
    game.Drag(Vec2(game.Find("intr_cuckoo/" + hand + "/tip").Position()),
              Vec2(game.Find("intr_cuckoo/" + hand + "_there").Position()))
        .Wait(0.5f);
}
