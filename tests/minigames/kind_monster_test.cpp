#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(KindMonster, IsACatWhenAllElseIsCovered) {
    MiniGame game("mg_kind_monster");
    game.Screenshot("kind_monster_1_start");
    for (const char* patch : {"patch_5", "patch_6", "patch_1", "patch_9"}) game.Press(patch);  // they fly together
    game.Wait(0.6f).Screenshot("kind_monster_2_half").Restart();
    game.Press("patch_8").Wait(0.6f).Press("patch_4").Wait(0.6f);
    EXPECT_FALSE(game.IsWon());
    game.Press("patch_3").Wait(2).Screenshot("kind_monster_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(KindMonster, GrowlsUntilItIsBegunAnewWhenACatsEarIsCovered) {
    MiniGame game("mg_kind_monster");
    const std::string start = game.Saved();
    game.Press("patch_2").Wait(0.6f);
    EXPECT_TRUE(game.IsShown("growl"));
    for (const int patch : {1, 3, 4, 5, 6, 8, 9}) game.Press("patch_" + std::to_string(patch)).Wait(0.6f);
    EXPECT_FALSE(game.IsWon());
    game.Screenshot("kind_monster_4_spoilt");
    game.Reset();
    EXPECT_EQ(game.Saved(), start);
    EXPECT_FALSE(game.IsShown("growl"));
}
