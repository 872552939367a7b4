#include "core/player_info.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

TEST(Labyrinth, IsWalkedFromVaultToVault) {
    HiddenScene game("ho_labyrinth");
    game.Screenshot("labyrinth_1").Press("cell_1_1/candle").Wait(1);
    EXPECT_FALSE(game.IsShown("ways/up") || game.IsShown("ways/to_left"));
    game.Press("ways/to_right").Settle().Screenshot("labyrinth_2").Press("cell_1_2/cheese_wedge").Wait(1);
    game.Press("ways/down")
        .Settle()
        .Screenshot("labyrinth_3")
        .Press("ways/to_right")
        .Settle()
        .Screenshot("labyrinth_4");
    EXPECT_FALSE(game.IsShown("cell_1_1")) << "only the vault that one is in is there";
    EXPECT_EQ(game.Controller().GetCurrentCorrectClicksCount(), 2);
}

TEST(Labyrinth, IsEmptiedAsTheHintsLead) {
    HiddenScene game("ho_labyrinth");
    ASSERT_TRUE(game.FindEverything(2));
    game.Wait(4).Press("win/box/ok").HearOut();
    EXPECT_TRUE(PlayerInfo::IsEventDone("ho_labyrinth", "win_ho_labyrinth"));
}
