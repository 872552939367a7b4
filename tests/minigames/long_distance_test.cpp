#include "kits/base_drag_n_drop.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(LongDistance, ReachesLessFarOnASmallerBoard) {
    MiniGame game("mg_long_distance");
    game.Find("game").SetLocalScale({0.6f, 0.6f, 1});
    const Vec3 home = game.Find("plug_1").Position(), socket = game.Find("plug_6").Position();
    game.Drag(home, socket + Vec3(0, 72, 0)).Settle();
    EXPECT_EQ(game.Find("plug_1").Position(), home);
    game.Drag(home, socket + Vec3(0, 45, 0)).Wait(1.5f);
    EXPECT_LT((game.Find("plug_1").Position() - socket).Length(), 1);
}

TEST(LongDistance, HasPlugsThatGoWithTheMouseAfterAClick) {
    MiniGame game("mg_long_distance");
    game.Press("plug_1").Wait(0.3f).Point({20, -180}).Frames(10);
    EXPECT_EQ(Vec2(game.Find("plug_1").Position()), Vec2(20, -180));
}

TEST(LongDistance, ConnectsEachWithWhatItWillBe) {
    MiniGame game("mg_long_distance");
    game.Screenshot("long_distance_1_start").Screenshot("long_distance_1_start_phone", 1707, 768);
    const Vec3 home = game.Find("plug_1").Position();
    game.Drag(home, home + Vec3(20, -170, 0)).Settle();
    EXPECT_EQ(game.Find("plug_1").Position(), home) << "beside all sockets";

    // Whoever is driven out is in the hand at once, and goes where the first one came from if it finds no other place.
    const Vec3 from = game.Find("plug_1").Position(), to = game.Find("plug_6").Position();
    const Vec2 beside{0, -200};
    game.Drag("plug_1", "plug_6").Wait(1.5f).Screenshot("long_distance_2_trade");
    EXPECT_EQ(game.Find("plug_1").Position(), to);
    EXPECT_TRUE(game.IsShown("plug_1/heard") && BaseDragNDrop::IsDragging());
    game.Press("plug_5").Wait(1.5f).Press(beside).Settle();
    EXPECT_EQ(game.Find("plug_5").Position(), from);
    EXPECT_TRUE(game.IsShown("plug_5/heard"));
    EXPECT_FALSE(game.IsWon());
    game.Restart().Drag("plug_2", "plug_3").Wait(1.5f).Press("plug_4").Wait(1.5f).Press(beside).Wait(1);
    game.Screenshot("long_distance_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}
