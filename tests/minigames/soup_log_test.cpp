#include "tests/minigames/small_game.h"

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

TEST(AnySoupLog, HasScrapsThatLeanAsTheyWereDrawn) {
    const std::string kind = R"({ "type": "MG::Pendryarchive::MmgPendryarchive)";
    SmallGame game(
        Stage(kind + R"(Stage", "_pieces": ["scrap"], "_winParent": "page", "_winCoordinates": [[0, 0]] })",
              Thing("page", {}, "") + "," + With(R"("angle": 30)", Picture("scrap", {-300, 0}, kind + R"(Piece" })"))));
    game.Drag({-300, 0}, {0, 0}).Wait(0.5f);
    EXPECT_NEAR(game.Find("scrap").Angle(), 30, 0.1f);
    EXPECT_TRUE(game.IsWon());
}
