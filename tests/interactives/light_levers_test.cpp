#include "core/player_info.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

// The light used to find the chart by itself.
TEST(LightLevers, AreSetInOldSaves) {
    Play game("rm_lighthouse");
    game.HearOut();
    PlayerInfo::Instance->SetEventDone("use_lens");
    game.Restart().HearOut();
    EXPECT_FALSE(game.Find("use_lens_lamp").IsActive());
    EXPECT_FALSE(game.Find("into_light_levers").IsActive());
    game.Press("into_chart").Settle();
}
