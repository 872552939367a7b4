#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(LongDistance, ConnectsEachWithWhatItWillBe) {
    MiniGame game("mg_long_distance");
    game.Screenshot("long_distance_1_start").Screenshot("long_distance_1_start_phone", 1707, 768);
    const Vec3 home = game.Find("plug_1").Position();
    game.Drag(home, home + Vec3(20, -170, 0)).Settle();
    EXPECT_EQ(game.Find("plug_1").Position(), home) << "beside all sockets";

    // Whoever is driven out goes where the other one came from.
    const Vec3 from = game.Find("plug_1").Position(), to = game.Find("plug_6").Position();
    game.Drag("plug_1", "plug_6").Wait(0.2f).Screenshot("long_distance_2_trade").Settle();
    EXPECT_EQ(game.Find("plug_1").Position(), to);
    EXPECT_EQ(game.Find("plug_6").Position(), from);
    EXPECT_TRUE(game.IsShown("plug_1/heard"));
    game.Drag("plug_6", "plug_5").Settle();
    EXPECT_TRUE(game.IsShown("plug_5/heard"));
    EXPECT_FALSE(game.IsWon());
    game.Restart().Drag("plug_2", "plug_3").Settle().Drag("plug_3", "plug_4").Wait(1);
    game.Screenshot("long_distance_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}
