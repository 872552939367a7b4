#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

void Give(MiniGame& game, int guest, int slippers) {
    for (int i = 0; i < slippers; ++i) game.Press("give_" + std::to_string(guest));
}

}  // namespace

TEST(Slippers, OneForEachFoot) {
    MiniGame game("mg_slippers");
    Give(game, 1, 4);
    Give(game, 3, 3);
    game.Restart();
    Give(game, 4, 1);
    game.Press("take_3").Screenshot("slippers_1_given");
    EXPECT_FALSE(game.IsWon()) << "nobody has rung";
    game.Press("stage/ring").Wait(3.2f).Screenshot("slippers_2_rung").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Slippers, AreAllGivenBackIfAFlamingoHasOnlyOne) {
    MiniGame game("mg_slippers");
    const std::string start = game.Saved();
    Give(game, 1, 9);  // there are no more than five
    game.Press("take_1");
    Give(game, 3, 1);
    Give(game, 4, 1);
    EXPECT_NE(game.Saved(), start);
    game.Press("stage/ring").Wait(2).Screenshot("slippers_3_wrong").Settle();
    EXPECT_EQ(game.Saved(), start);
    EXPECT_FALSE(game.IsWon());
}
