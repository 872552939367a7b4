#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Ferry, GetsOutWhenEverybodyElseHasMadeRoom) {
    MiniGame game("mg_ferry");
    game.Press("canoe").Wait(0.6f).Screenshot("ferry_1_start").Press("canoe");
    const Vec2 place = game.Find("speedboat").Position();
    const std::string start = game.Saved();
    game.Press("speedboat").Wait(0.3f).Screenshot("ferry_2_barred");
    EXPECT_TRUE(game.IsShown("buoy_10/mark/barred"));
    EXPECT_TRUE(game.IsShown("buoy_2/mark/free"));
    game.Press("buoy_10").Wait(0.3f).Screenshot("ferry_2_blocked").Settle();
    EXPECT_EQ(Vec2(game.Find("speedboat").Position()), place) << "an arm would swing against the sailboat";
    EXPECT_EQ(game.Saved(), start);

    const std::pair<const char*, int> way[] = {{"speedboat", 2}, {"sailboat", 9},  {"sailboat", 10}, {"canoe", 5},
                                               {"ferry", 4},     {"ferry", 0},     {"canoe", 4},     {"speedboat", 6},
                                               {"duck", 7},      {"motorboat", 5}, {"ferry", 1},     {"ferry", 2}};
    for (const auto& [ship, buoy] : way) {
        game.Press(ship).Press("buoy_" + std::to_string(buoy)).Settle();
        EXPECT_EQ(Vec2(game.Find(ship).Position()), Vec2(game.Find("buoy_" + std::to_string(buoy)).Position()))
            << ship << buoy;
        if (buoy == 0) game.Screenshot("ferry_3_half").Restart();
        EXPECT_FALSE(game.IsWon());
    }
    game.Drag("ferry", "buoy_3").Settle();
    EXPECT_TRUE(game.IsWon());
}
