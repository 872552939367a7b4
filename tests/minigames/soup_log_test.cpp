#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(SoupLog, IsWholeOnceEachDayLiesBesideItsWeather) {
    MiniGame game("mg_soup_log");
    const auto lay = [&](int scrap, int day) {
        const Vec2 row{60, 238 - 62.0f * static_cast<float>(day - 1)};
        game.Drag(game.Find("scrap_" + std::to_string(scrap)).Position(), row).Settle();
    };
    game.Point({-600, -300}).Screenshot("soup_log_1_start");
    const std::string start = game.Saved();
    lay(5, 4);
    EXPECT_EQ(game.Saved(), start) << "one row too high";
    for (const int day : {5, 1, 7, 3}) lay(day, day);
    game.Screenshot("soup_log_2_half").Restart();
    for (const int day : {2, 4, 6}) lay(day, day);
    game.Wait(1.5f).Screenshot("soup_log_3_recipe");
    EXPECT_FALSE(game.IsWon()) << "there is something left to read";
    game.Press("recipe").Settle();
    EXPECT_TRUE(game.IsWon());
}
