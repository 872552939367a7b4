#include "engine/ui/canvas_group.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

#include <utility>

TEST(SideEffects, EachRemedyBringsTheNextUntilAPillHolds) {
    MiniGame game("mg_side_effects");
    game.Screenshot("side_effects_1_start").Screenshot("side_effects_1_start_phone", 1707, 768);
    EXPECT_EQ(CanvasGroup::AlphaOf(game.Find("salts")), 0) << "the pill has to wait";
    const std::string start = game.Saved();
    game.Press("pepper").Settle();
    EXPECT_TRUE(game.IsShown("look_1"));
    game.Press("lemon").Settle();
    EXPECT_EQ(game.Saved(), start) << "he is frozen again";
    EXPECT_TRUE(game.IsShown("look_0") && game.IsShown("pepper") && game.IsShown("lemon"));

    int look = 0;
    for (const char* remedy : {"pepper", "bucket", "scissors", "hat", "carrot"}) {
        if (look == 2) game.Restart();
        game.Press(remedy).Wait(1.3f).Screenshot("side_effects_2_look_" + std::to_string(++look)).Settle();
    }
    game.Wait(1).Settle().Screenshot("side_effects_3_pill");
    EXPECT_EQ(CanvasGroup::AlphaOf(game.Find("patient")), 0);
    const std::pair<const char*, const char*> moves[] = {
        {"cell_4_1", "cell_5_0"}, {"cell_2_2", "cell_4_1"}, {"cell_3_1", "cell_1_1"}, {"cell_2_1", "cell_3_1"},
        {"cell_4_0", "cell_2_1"}, {"cell_5_1", "cell_4_2"}, {"cell_1_0", "cell_5_1"}};
    for (const auto& [from, to] : moves) {
        EXPECT_FALSE(game.IsWon());
        game.Drag(from, to).Settle();
    }
    game.Screenshot("side_effects_4_won");
    EXPECT_TRUE(game.IsWon());
}
