#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Masquerade, IsWonWhenEveryMaskIsBeforeItsMirror) {
    MiniGame game("mg_masquerade");
    for (const char* mask : {"half_right", "moon_right", "half_left"}) {
        EXPECT_FALSE(game.IsWon());
        EXPECT_FALSE(game.IsShown("guests/owl"));
        game.Press(mask).Wait(0.5f).Screenshot("masquerade_2_dances").Settle();
    }
    game.Wait(0.8f).Screenshot("masquerade_3_won").Wait(3);
    EXPECT_TRUE(game.IsWon());
}
