#include "engine/ui/image.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

void Give(MiniGame& game, int guest, int slippers, const std::string& stage = "stage_1") {
    for (int i = 0; i < slippers; ++i) game.Press(stage + "/give_" + std::to_string(guest));
}

}  // namespace

TEST(Slippers, OneForEachFoot) {
    MiniGame game("mg_slippers");
    Give(game, 1, 4);
    Give(game, 3, 3);
    game.Restart();
    Give(game, 4, 1);
    game.Press("stage_1/take_3").Screenshot("slippers_1_given");
    EXPECT_FALSE(game.IsWon()) << "nobody has rung";
    game.Press("stage_1/ring").Wait(3.2f).Screenshot("slippers_2_rung").Settle();
    EXPECT_FALSE(game.IsWon());
    Give(game, 1, 1, "stage_2");
    Give(game, 3, 4, "stage_2");
    Give(game, 4, 2, "stage_2");
    game.Wait(0.5f).Screenshot("slippers_4_late").Press("stage_2/ring").Settle();
    EXPECT_FALSE(game.IsWon());
    Give(game, 1, 2, "stage_3");
    Give(game, 2, 4, "stage_3");
    Give(game, 3, 1, "stage_3");
    game.Wait(0.5f).Screenshot("slippers_5_dressed_up").Press("stage_3/ring").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Slippers, AreAllGivenBackIfAFlamingoHasOnlyOne) {
    MiniGame game("mg_slippers");
    const std::string start = game.Saved();
    Give(game, 1, 9);  // there are no more than five
    game.Press("stage_1/take_1");
    Give(game, 3, 1);
    Give(game, 4, 1);
    EXPECT_NE(game.Saved(), start);
    game.Press("stage_1/ring").Wait(2).Screenshot("slippers_3_wrong").Settle();
    EXPECT_EQ(game.Saved(), start);
    EXPECT_FALSE(game.IsWon());
}

TEST(Slippers, AreAllGivenOutByASkip) {
    for (const int givenBefore : {0, 1}) {
        MiniGame game("mg_slippers");
        Give(game, 1, givenBefore);
        game.Manager().SkipMg();
        game.Wait(0.5f);
        EXPECT_EQ(game.Get<Image>("stage_1/row_1/slipper_4").GetColor().a, 1) << givenBefore;
    }
}
