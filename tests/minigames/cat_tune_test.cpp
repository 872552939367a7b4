#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

void PlayKeys(MiniGame& game, std::initializer_list<int> keys, const std::string& stage = "stage_1") {
    for (const int key : keys) game.Press(stage + "/key_" + std::to_string(key)).Frames(2);
}

}  // namespace

TEST(CatTune, IsPlayedWhereTheJamRunsOut) {
    MiniGame game("mg_cat_tune");
    game.Screenshot("cat_tune_1_start");
    PlayKeys(game, {3, 1, 2, 4});  // as fast as a hand can
    game.Wait(0.5f).Screenshot("cat_tune_2_half").Restart();
    PlayKeys(game, {3, 5});
    EXPECT_FALSE(game.IsWon());
    PlayKeys(game, {6});
    EXPECT_FALSE(game.IsWon());
}

TEST(CatTune, BeginsAnewAfterAWrongKey) {
    MiniGame game("mg_cat_tune");
    const std::string start = game.Saved();
    PlayKeys(game, {3, 1});
    EXPECT_NE(game.Saved(), start);
    game.Press("stage_1/key_6").Wait(0.2f).Screenshot("cat_tune_3_wrong").Settle();
    EXPECT_EQ(game.Saved(), start);
    game.Wait(1);
    PlayKeys(game, {3, 1, 2, 4, 3, 6, 5});
    game.Wait(2).Screenshot("cat_tune_4_open").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Wait(1).Screenshot("cat_tune_5_mouse");
    PlayKeys(game, {5, 3, 6, 2, 1, 4, 2, 6, 3}, "stage_2");
    game.Wait(2).Settle();
    EXPECT_TRUE(game.IsWon());
}
