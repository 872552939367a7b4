#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Masquerade, IsWonWhenEveryMaskIsBeforeItsMirror) {
    MiniGame game("mg_masquerade");
    for (const char* mask : {"half_right", "moon_right", "half_left"}) {
        EXPECT_FALSE(game.IsWon());
        EXPECT_FALSE(game.IsShown("guests/owl"));
        game.Press(mask).Wait(0.5f).Screenshot("masquerade_2_dances").Settle();
    }
    game.Wait(0.8f).Screenshot("masquerade_3_won").Wait(3);
    EXPECT_TRUE(game.IsWon());
}

// Each leans with the shelf on which it lies, as soon as it has come there.
TEST(AnyMasquerade, LeansWithThePlaceToWhichItGoes) {
    const auto piece = [](const std::string& name, Vec2 at) {
        return Picture(name, at, R"({ "type": "MgFinalriddleItem" })");
    };
    SmallGame game(Stage(R"({ "type": "MgFinalriddleStage", "_items": ["shelf/cup", "jar", "pot"],
                              "_longWays": ["way", "way", "way"], "_circleWays": ["way", "way", "way"],
                              "_defaultState": [1, 2, 0] })",
                         R"({ "name": "shelf", "angle": 30, "children": [)" + piece("cup", {-200, 0}) + "] }," +
                             piece("jar", {200, 0}) + "," + piece("pot", {0, 200}) + "," + Thing("way", {}, "")));
    game.Press("pot").Settle();
    for (const char* name : {"cup", "jar", "pot"}) {
        const float angle = game.Find(name).Angle();
        game.CloseAndReopen();
        EXPECT_NEAR(game.Find(name).Angle(), angle, 0.1f) << name;
    }
}
