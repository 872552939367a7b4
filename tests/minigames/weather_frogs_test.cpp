#include "kits/base_drag_n_drop.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(WeatherFrogs, LookOverTheRimWhenTheStonesAreRight) {
    MiniGame game("mg_weather_frogs");
    game.Screenshot("weather_frogs_1_start").Screenshot("weather_frogs_1_start_phone", 1707, 768);
    const auto height = [&](int jar) { return game.Find("jar_" + std::to_string(jar) + "/water").Position().y; };
    const float first = height(2), second = height(3);
    game.Point(game.Find("stone_7").Position()).Hold().Frames(3).Point({-150, 60}).Wait(0.6f);
    EXPECT_LT(height(2), first - 100) << "it lies in both of their bowls";
    EXPECT_LT(height(3), second - 100);
    game.Screenshot("weather_frogs_2_lifted").Release().Settle().Wait(0.6f);
    EXPECT_NEAR(height(2), first, 1);

    // Whoever is driven out is in the hand, and goes where the other one was.
    const int solved[] = {1, 7, 3, 6, 5, 4, 2};
    for (int bowl = 0; bowl < 7; ++bowl) {
        const std::string stone = "stone_" + std::to_string(solved[bowl]), place = "bowl_" + std::to_string(bowl + 1);
        if ((game.Find(stone).Position() - game.Find(place).Position()).Length() < 5) continue;
        EXPECT_FALSE(game.IsWon());
        game.Drag(stone, place).Wait(0.4f);
        EXPECT_TRUE(BaseDragNDrop::IsDragging());
        if (bowl == 2) game.Restart();
        if (BaseDragNDrop::IsDragging()) game.Press(Vec2{0, 300}).Settle();
    }
    game.Screenshot("weather_frogs_3_won");
    EXPECT_TRUE(game.IsWon());
}
