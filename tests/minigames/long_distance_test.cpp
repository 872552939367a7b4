#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(LongDistance, ConnectsEachWithWhatItWillBe) {
    MiniGame game("mg_long_distance");
    game.Screenshot("long_distance_1_start").Screenshot("long_distance_1_start_phone", 1707, 768);
    const Vec3 home = game.Find("plug_1").Position();
    game.Drag(home, home + Vec3(20, -170, 0)).Settle();
    EXPECT_EQ(game.Find("plug_1").Position(), home) << "beside all sockets";

    // Whoever is driven out is carried on, press by press.
    const auto place = [&](const char* socket) { return Vec2(game.Find(socket).Position()); };
    game.Drag("plug_1", "plug_6").Settle().Press(place("socket_3")).Settle().Screenshot("long_distance_2_carried");
    game.Press(place("socket_2")).Settle();
    EXPECT_TRUE(game.IsShown("plug_1/heard"));
    EXPECT_TRUE(game.IsShown("plug_5/heard"));
    EXPECT_FALSE(game.IsWon());
    game.Restart().Drag("plug_2", "plug_3").Settle().Press(place("socket_6")).Settle();
    game.Press(place("socket_5")).Wait(1).Screenshot("long_distance_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}
