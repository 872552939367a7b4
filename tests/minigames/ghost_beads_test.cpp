#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

void Push(MiniGame& game, const std::string& letters) {
    for (const char letter : letters) game.Press(std::string("key_") + letter).Settle();
}

}  // namespace

TEST(GhostBeads, CanBeReadWhenTheLastLetterGoesFirst) {
    MiniGame game("mg_ghost_beads");
    game.Screenshot("ghost_beads_1_start");
    Push(game, "TSO");
    game.Screenshot("ghost_beads_2_half").Restart();
    Push(game, "H");
    EXPECT_FALSE(game.IsWon());
    EXPECT_NEAR(game.Find("bead_1").Position().x, game.Find("place_4").Position().x, 1);
    game.Press("key_G").Wait(2.6f).Screenshot("ghost_beads_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(GhostBeads, SayWhatIsWrongUntilTheWireIsEmptied) {
    MiniGame game("mg_ghost_beads");
    const std::string start = game.Saved();
    Push(game, "GHOST");
    const std::string full = game.Saved();
    game.Screenshot("ghost_beads_4_wrong").HearOut();
    Push(game, "T");
    EXPECT_EQ(game.Saved(), full);
    game.HearOut();
    game.Reset();
    EXPECT_EQ(game.Saved(), start);
}
