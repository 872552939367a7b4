#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

#include <utility>

TEST(SaltFamily, GrowsUntilNobodyHasAHandLeftOver) {
    MiniGame game("mg_salt_family");
    game.Screenshot("salt_family_1_start").Screenshot("salt_family_1_start_phone", 1707, 768);
    const std::string start = game.Saved();
    game.Drag("cell_8_1", "cell_6_1").Settle();
    EXPECT_EQ(game.Saved(), start) << "somebody sits there";

    const std::pair<const char*, const char*> moves[] = {
        {"cell_4_0", "cell_5_0"}, {"cell_6_0", "cell_3_1"}, {"cell_3_0", "cell_6_0"}, {"cell_0_1", "cell_3_0"},
        {"cell_4_1", "cell_0_1"}, {"cell_8_1", "cell_4_1"}, {"cell_1_1", "cell_8_1"}, {"cell_5_1", "cell_4_0"},
        {"cell_2_2", "cell_5_1"}, {"cell_4_0", "cell_2_2"}};
    for (const auto& [from, to] : moves) {
        EXPECT_FALSE(game.IsWon());
        if (from == moves[3].first) game.Restart();
        game.Drag(from, to).Settle();
    }
    game.Screenshot("salt_family_2_won");
    EXPECT_TRUE(game.IsWon());
}
