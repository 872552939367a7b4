#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Crumbs, LeadToTheKennelWhenEachDoesWhatItCan) {
    MiniGame game("mg_crumbs");
    const auto clear = [&](const char* who, const char* spot, const char* action) {
        game.Press(who).Press(spot).Settle().Press(action).Settle();
        EXPECT_FALSE(game.IsShown("trail/window"));
    };
    game.Wait(0.5f).Screenshot("crumbs_1_start");
    EXPECT_FALSE(game.PlaceToPress(game.Find("spot_3"))) << "the gate is closed";
    const std::string start = game.Saved();
    game.Press("spot_2").Wait(0.7f).Screenshot("crumbs_2_gate").Press("action_1").Settle();
    EXPECT_TRUE(game.IsShown("trail/window")) << "dogs can't fly";
    game.Press("trail/window/close").Settle();
    EXPECT_FALSE(game.IsShown("trail/window"));
    EXPECT_EQ(game.Saved(), start);

    clear("owl", "spot_2", "action_1");
    clear("dog", "spot_4", "action_1");
    clear("mouse", "spot_6", "action_1");
    game.Screenshot("crumbs_3_half").Restart();
    clear("mouse", "spot_8", "action_2");
    clear("dog", "spot_10", "action_2");
    game.Press("owl").Press("spot_12").Settle().Press("action_2").Wait(1).Screenshot("crumbs_4_tunnel").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Press("board/dog").Press("spot_13").Settle();
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("crumbs_5_won");
}
