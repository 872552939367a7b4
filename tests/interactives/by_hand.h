#pragma once

#include "engine/objects/scene_object.h"
#include "tests/driver/play.h"

// What the first story wants to be moved by hand.

// The "hour" or the "minute" of the workshop's cuckoo.
inline void TurnHand(Play& game, const std::string& hand) {
    game.Drag(Vec2(game.Find("intr_cuckoo/" + hand + "/tip").Position()),
              Vec2(game.Find("intr_cuckoo/" + hand + "_there").Position()))
        .Wait(0.5f);
}

// The tide gauge's needle, to the sign beside the float: first where that hangs, then where it floats.
inline void SetGauge(Play& game) {
    game.Press(Vec2(game.Find("intr_gauge/needle_there").Position())).Wait(5);
    game.Press(Vec2(game.Find("intr_low_water/needle_there").Position())).Wait(5);
}

// One of the levers that lead the light of the lighthouse's lamp.
inline void PutRight(Play& game, const std::string& lever) {
    game.Drag(Vec2(game.Find(lever + "/way/grip").Position()), Vec2(game.Find(lever + "/there").Position())).Wait(0.5f);
}

// The light, until it falls on the chart: first from above, then from below.
inline void LeadLight(Play& game) {
    game.Press("into_light_levers").Settle().Wait(1);
    for (const char* lever : {"lever_1", "from_above/lever_2", "from_below/lever_2", "lever_3"})
        PutRight(game.HearOut(), lever);
}
