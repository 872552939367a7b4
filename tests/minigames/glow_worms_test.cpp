#include "engine/ui/canvas_group.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

// Letters are ways: U, D, L, R.
void Lead(MiniGame& game, const std::string& ways, int& column, int& row) {
    for (const char way : ways) {
        column += way == 'R' ? 1 : way == 'L' ? -1 : 0;
        row += way == 'D' ? 1 : way == 'U' ? -1 : 0;
        game.Press(game.Find("tuft_" + std::to_string(column) + "_" + std::to_string(row)).Position()).Settle();
    }
}

}  // namespace

TEST(GlowWorms, AreGatheredToTheFigureInTheGrass) {
    MiniGame game("mg_glow_worms");
    int column = 2, row = 3;
    game.Screenshot("glow_worms_1_start");
    Lead(game, "ULURLDDR", column, row);
    game.Screenshot("glow_worms_2_half").Restart();
    Lead(game, "DRRRUUDLL", column, row);
    EXPECT_FALSE(game.IsWon());
    Lead(game, "L", column, row);
    EXPECT_TRUE(game.IsWon());
}

TEST(GlowWorms, GoHomeWhenTheyHaveFormedSomethingElse) {
    MiniGame game("mg_glow_worms");
    const std::string start = game.Saved();
    int column = 2, row = 3;
    game.Find("lost").Need<CanvasGroup>().SetBlocksRaycasts(false);  // as it may wait in a scene
    Lead(game, "ULRRRD", column, row);
    EXPECT_NE(game.Saved(), start);
    game.Wait(0.4f).Screenshot("glow_worms_3_lost").Press(Vec2{0, 48}).Wait(0.4f).Settle();
    EXPECT_EQ(game.Saved(), start);
}
