#include "engine/ui/image.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(ShyBathers, AreHiddenBehindTheirOwnColours) {
    MiniGame game("mg_shy_bathers");
    game.Screenshot("shy_bathers_1_start");
    const auto shadow = [&](int pane) {
        return game.Get<Image>("pane_" + std::to_string(pane) + "/shadow").GetColor().a;
    };
    const std::string start = game.Saved();
    game.Press("peek").Settle();
    EXPECT_EQ(game.Saved(), start) << "a look changes nothing";
    EXPECT_EQ(shadow(2), 1);
    const std::vector<int> presses{1, 2, 3, 5, 1, 4, 4, 5, 3, 4, 4, 2};
    for (int pane = 1; pane <= 12; ++pane) {
        for (int i = 0; i < presses[pane - 1]; ++i) {
            EXPECT_EQ(shadow(pane), 1);
            game.Press("pane_" + std::to_string(pane)).Settle();
        }
        EXPECT_EQ(shadow(pane), 0);
        if (pane == 7) game.Screenshot("shy_bathers_2_half").Restart();
    }
    game.Screenshot("shy_bathers_3_won");
    EXPECT_TRUE(game.IsWon());
}
