#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Sledge, HasToComeToRestAtTheFlag) {
    MiniGame game("mg_sledge");
    const auto go = [&](const char* way) { game.Press("arrows/" + std::string(way)).Settle(); };
    game.Screenshot("sledge_1_start");
    EXPECT_FALSE(game.IsShown("arrows/up")) << "there is the edge";

    game.Press("arrows/right").Wait(0.2f).Screenshot("sledge_2_slides").Settle();
    for (const char* way : {"down", "left", "down", "left"}) go(way);
    game.Screenshot("sledge_3_half").Restart();
    for (const char* way : {"up", "left", "down", "right", "up", "left", "down"}) go(way);
    EXPECT_FALSE(game.IsWon());
    go("right");
    EXPECT_TRUE(game.IsWon());
}
