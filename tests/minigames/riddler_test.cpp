#include "tests/minigames/mini_game.h"

#include "engine/text/text.h"

#include <gtest/gtest.h>

TEST(Riddler, HasThreeRiddlesAndWantsTheirAnswersInOrder) {
    MiniGame game("mg_riddler");
    const auto answer = [&](const std::string& riddle, const std::vector<int>& rings) {
        for (const int ring : rings) {
            EXPECT_FALSE(game.IsWon());
            game.Settle().Press(riddle + "/pack/ring_" + std::to_string(ring)).Wait(0.2f);
        }
    };
    game.Settle().Wait(0.6f).Screenshot("riddler_1_asks");
    const std::string riddle = game.Get<Text>("paper/words").GetText();
    answer("riddle_1", {2});  // before it is its turn
    EXPECT_TRUE(game.IsShown("riddle_1/pack/ring_2/wrong"));
    game.Screenshot("riddler_2_wrong").Wait(1);
    EXPECT_FALSE(game.IsShown("riddle_1/pack/ring_2/wrong"));
    answer("riddle_1", {7});
    EXPECT_TRUE(game.IsShown("riddle_1/pack/ring_7/right"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("riddle_1/pack/ring_7/right"));
    EXPECT_EQ(game.Get<Text>("paper/words").GetText(), riddle) << "the riddle stands there again at once";

    game.Wait(0.6f);
    answer("riddle_1", {7, 1, 2, 4});
    game.Settle().Restart();
    game.Settle().Wait(0.6f).Screenshot("riddler_3_second");
    answer("riddle_2", {4, 6, 1});
    game.Settle().Wait(1).Settle().Wait(0.6f);
    answer("riddle_3", {5, 3, 8, 2});
    game.Wait(1.5f).Screenshot("riddler_4_beaten").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Riddler, OwnsUpToBeingBeatenAfterASkip) {
    MiniGame game("mg_riddler");
    game.Skip();
    EXPECT_TRUE(game.IsWon());
    EXPECT_TRUE(game.Get<Text>("paper/words").GetText().starts_with("All three!"));
}
