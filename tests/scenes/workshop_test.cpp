#include "core/player_info.h"
#include "scenes/actions/executor.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

TEST(Workshop, TheDrawerGivesItsKeyOnce) {
    Play game("rm_workshop");
    EXPECT_FALSE(game.IsShown("key"));
    game.Screenshot("workshop_1_closed").Press("drawer").Wait(0.2f).Screenshot("workshop_2_opens").Settle();
    EXPECT_TRUE(game.IsShown("key"));
    EXPECT_FALSE(Executor::Instance->IsExecuteInProgress());
    game.Screenshot("workshop_3_open");

    game.Restart();
    EXPECT_TRUE(game.IsShown("key"));
    EXPECT_FALSE(Executor::Instance->IsExecuteInProgress());
    EXPECT_FALSE(game.PlaceToPress(game.Find("drawer"))) << "it takes no more presses";
    game.Screenshot("workshop_4_again").Press("cabinet").Settle();
    EXPECT_FALSE(game.IsShown("key"));
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_workshop", "cabinet"));
    game.Screenshot("workshop_5_cabinet").Restart().Screenshot("workshop_6_cabinet_again");
    EXPECT_FALSE(game.IsShown("key"));
}
