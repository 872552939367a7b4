#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

static const std::string Whole = "[0,1,2,3,4,5,6,7,8]";

TEST(LooseEnd, IsPushedRoundTheEdgesUntilTheLineIsWhole) {
    MiniGame game("mg_loose_end");
    std::string saved = game.Saved();
    for (int i = 0; i < 5; ++i) {
        EXPECT_EQ(game.Saved().find(Whole), std::string::npos) << "it never begins solved";
        game.Reset();
    }

    // Its first row went left, and then its first column went down.
    const std::size_t from = saved.find('[', saved.find("TileIndexes")), to = saved.find(']', from);
    saved.replace(from, to - from + 1, "[6,2,0,1,4,5,3,7,8]");
    game.Load(saved).Settle().Press("column_1_up").Wait(0.2f).Screenshot("loose_end_travels").Settle();
    EXPECT_NE(game.Saved().find("[1,2,0,3,4,5,6,7,8]"), std::string::npos) << game.Saved();
    EXPECT_FALSE(game.IsWon());
    game.Press("row_1_right").Settle().Wait(1).Screenshot("loose_end_won").Wait(2);
    EXPECT_TRUE(game.IsWon());
}
