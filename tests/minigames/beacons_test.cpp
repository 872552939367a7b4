#include "engine/animation/tintable.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Beacons, IsWonWhenEveryBeamFallsIntoFog) {
    MiniGame game("mg_beacons");
    for (const int eddy : {1, 4, 3}) {
        EXPECT_FALSE(game.IsWon());
        game.Press("round_" + std::to_string(eddy)).Settle().Screenshot("beacons_2_half");
    }
    game.Wait(0.8f).Screenshot("beacons_3_won").Wait(2);
    EXPECT_TRUE(game.IsWon());
}

TEST(Beacons, AreLitForWhoeverLeavesDuringTheLastMove) {
    MiniGame game("mg_beacons");
    for (const int eddy : {1, 4}) game.Press("round_" + std::to_string(eddy)).Settle();
    game.Press("round_3").Wait(0.1f).Restart();
    game.Until("it is won", [&] { return game.IsWon(); });
}

// Three lamps in a row, and a shelf in its middle on which all their beams are to fall. They begin switched off.
TEST(Beacons, BeamsMayBePicturesWithColliders) {
    const auto lamp = [](const std::string& name, int x, int beam) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "components": [ { "type": "UiRect" }, { "type": "CanvasGroup" } ], "children": [ { "name": "beam", "active": false, "at": [)" +
               std::to_string(beam) +
               R"(, 0], "components": [ { "type": "UiRect" }, { "type": "Image", "_isRaycastTarget": false }, { "type": "BoxCollider2D", "_size": [20, 20], "_isTrigger": true },
                 { "type": "MG::Signaltodorian::MgSignaltodorianLightRay" } ] } ] }, )";
    };
    const auto button = [](int number, int x) {
        return R"({ "name": "button_)" + std::to_string(number) + R"(", "at": [)" + std::to_string(x) +
               R"(, -150], "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "MG::Signaltodorian::MgSignaltodorianClickObject" } ] })";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Signaltodorian::MgSignaltodorianStage", "_boardCollider": "shelf",
          "_movingObjects": [ { "Object": "looks_left", "PositionForSkip": 1, "LightRays": ["looks_left/beam"] }, { "Object": "looks_down", "PositionForSkip": 2, "LightRays": ["looks_down/beam"] } ],
          "_movingObjectInCenter": { "Object": "looks_right", "PositionForSkip": 0, "LightRays": ["looks_right/beam"] }, "_clickObjects": ["button_*"] } ], "children": [
        { "name": "shelf", "components": [ { "type": "BoxCollider2D", "_isTrigger": true } ] }, )" +
        lamp("looks_left", -200, -200) + lamp("looks_down", 200, 0) + lamp("looks_right", 0, 200) + button(1, -100) +
        ", " + button(2, 100) + " ] } ]");
    EXPECT_FALSE(game.IsWon());
    game.Press("button_1").Settle().Wait(1);
    EXPECT_TRUE(game.IsWon());
}

// Though the shapes that they touch are only just waking up.
TEST(AnyBeacons, ShineAsSoonAsTheirGameOpens) {
    const std::string kind = R"({ "type": "MG::Signaltodorian::MgSignaltodorian)";
    const auto beacon = [&](const std::string& name, float x) {
        return Thing(name, {x, 0}, R"({ "type": "CanvasGroup" })",
                     Picture("ray", {}, Area + "," + kind + R"(LightRay" })"));
    };
    SmallGame game(Stage(kind + R"(Stage", "_boardCollider": "cloud",
                                   "_movingObjects": [ { "Object": "near", "LightRays": ["near/ray"] } ],
                                   "_movingObjectInCenter": { "Object": "far", "LightRays": ["far/ray"] } })",
                         beacon("near", 0) + "," + beacon("far", 300) + "," + Thing("cloud", {}, Area)));
    const auto isLit = [&](const char* ray) { return game.Find(ray).Get<Tintable>()->GetColor().a > 0; };
    EXPECT_TRUE(isLit("near/ray"));
    EXPECT_FALSE(isLit("far/ray"));
}
