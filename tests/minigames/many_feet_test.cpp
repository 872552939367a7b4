#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(ManyFeet, SendsShoesToWhoeverHasSoManyFeet) {
    MiniGame game("mg_many_feet");
    game.Screenshot("many_feet_1_start").Screenshot("many_feet_1_start_phone", 1707, 768);
    game.Drag("skate_2", "slot_3").Settle().Drag("boot_2", "slot_1").Settle().Drag("runner_4", "slot_2").Settle();
    EXPECT_FALSE(game.IsShown("done_1"));
    game.Screenshot("many_feet_2_half").Restart();
    game.Drag("runner_4", "slot_6").Settle().Drag("runner_2", "slot_2").Settle();
    EXPECT_TRUE(game.IsShown("done_1")) << "in whatever order";
    game.Drag("boot_4", "slot_4").Settle().Drag("skate_4", "slot_5").Settle();
    game.Drag("boot_6", "slot_7").Settle().Drag("skate_6", "slot_8").Settle().Drag("runner_6", "slot_9").Wait(0.6f);
    game.Screenshot("many_feet_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(ManyFeet, BeginsAnewWhenTheBoatHasLeft) {
    MiniGame game("mg_many_feet");
    const Vec3 home = game.Find("skate_2").Position();
    game.Drag("skate_2", "slot_3").Settle().Wait(303).Settle();
    EXPECT_EQ(game.Find("skate_2").Position(), home);
    EXPECT_FALSE(game.IsWon());
}
