#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(UpHisSleeve, IsWonByFollowingTheCatAndThenTheTail) {
    MiniGame game("mg_up_his_sleeve");
    game.Screenshot("up_his_sleeve_1_start");
    const std::string start = game.Saved();
    game.Press("card_1").Wait(4).Screenshot("up_his_sleeve_2_wrong").Settle();
    EXPECT_EQ(game.Saved(), start) << "she isn't there, and nothing is lost";
    for (int stage = 0; stage < 3; ++stage) {
        EXPECT_FALSE(game.IsShown("peeking_card"));
        game.Press("card_4");
        if (stage == 0) game.Wait(1.5f).Screenshot("up_his_sleeve_3_right");
        game.Settle();
        if (stage != 0) continue;
        const std::string left = game.Saved();
        game.Restart();
        EXPECT_EQ(game.Saved(), left);
    }
    const std::string last = game.Saved();
    game.Press("card_4").Wait(4).Screenshot("up_his_sleeve_4_cheats").HearOut();
    EXPECT_EQ(game.Saved(), last) << "no card on the table is right any more";
    game.Screenshot("up_his_sleeve_5_last").Screenshot("up_his_sleeve_5_last_phone", 1707, 768);
    game.Press("peeking_card").Wait(1.4f).Screenshot("up_his_sleeve_6_won").Settle();
    EXPECT_TRUE(game.IsWon());
}
