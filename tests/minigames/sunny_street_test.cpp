#include "tests/minigames/begins_otherwise.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

const BeginsOtherwise gear("mg_sunny_street");  // it has turned on its way

TEST(SunnyStreet, HasLightInEveryWindow) {
    MiniGame game("mg_sunny_street");
    const auto lift = [&](int steps) {
        for (int i = 0; i < std::abs(steps); ++i) game.Press(steps > 0 ? "up" : "down");  // faster than it moves
        game.Wait(0.5f * std::abs(steps));
    };
    game.Screenshot("sunny_street_1_start");
    lift(4);
    game.Press("gear").Wait(0.5f);
    lift(-3);
    game.Press("gear").Wait(0.5f);
    lift(-8);  // beyond its place, as far as one likes
    lift(3);
    game.Settle().Screenshot("sunny_street_2_half").Restart();
    game.Press("house_4").Wait(0.5f);
    lift(-4);
    game.Press("house_5").Wait(0.5f);
    lift(4);
    EXPECT_FALSE(game.IsWon());
    game.Press("house_6").Wait(0.5f);
    lift(-5);
    game.Wait(1).Screenshot("sunny_street_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(SunnyStreet, SlidesHomeOnAReset) {
    MiniGame game("mg_sunny_street");
    const std::string start = game.Saved();
    const Vec2 house = game.Find("house_2").Position(), gear = game.Find("gear").Position();
    game.Press("gear").Wait(0.5f).Press("up").Wait(0.5f);
    EXPECT_NEAR(game.Find("house_2").Position().y, house.y + 34, 0.5f);
    game.Reset();
    EXPECT_EQ(game.Saved(), start);
    EXPECT_NEAR(game.Find("house_2").Position().y, house.y, 0.5f);
    EXPECT_NEAR(game.Find("gear").Position().x, gear.x, 0.5f);
}
