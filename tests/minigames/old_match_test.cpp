#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

void SendTo(MiniGame& game, const std::string& piece, const std::string& cell) {
    game.Press(piece).Press(cell).Settle();
}

}  // namespace

TEST(OldMatch, IsPlayedAsTheCandleBurnsDown) {
    MiniGame game("mg_old_match");
    game.Press("white_queen").Wait(0.4f).Screenshot("old_match_1_start").Press("white_queen");
    SendTo(game, "white_knight", "cell_3_1");
    SendTo(game, "black_bishop", "cell_1_5");
    const std::string half = game.Saved();
    game.Restart();
    EXPECT_EQ(game.Saved(), half);
    SendTo(game, "white_queen", "cell_4_2");
    SendTo(game, "black_knight", "cell_1_1");
    EXPECT_FALSE(game.IsWon());
    game.Screenshot("old_match_2_half", 1600, 720);
    SendTo(game, "white_rook", "cell_0_3");
    EXPECT_TRUE(game.IsWon());
}

TEST(OldMatch, BeginsAnewWithTheFirstMoveThatNeverWas) {
    MiniGame game("mg_old_match");
    const std::string start = game.Saved();
    SendTo(game, "white_knight", "cell_3_1");
    EXPECT_NE(game.Saved(), start);
    game.Press("black_knight").Press("cell_1_1").Wait(1.2f).Screenshot("old_match_3_no").Settle();
    EXPECT_EQ(game.Saved(), start) << "that was right, but two moves too early";
}
