#include "engine/ui/image.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(ShyBathers, AreHiddenOnceTheBlindsMixTheirColours) {
    MiniGame game("mg_shy_bathers");
    game.Screenshot("shy_bathers_1_start");
    const auto seen = [&] {
        int count = 0;
        for (int i = 1; i <= 12; ++i)
            count += game.Get<Image>("pane_" + std::to_string(i) + "/shadow").GetColor().a > 0;
        return count;
    };
    EXPECT_EQ(seen(), 12);
    const std::vector<int> presses{2, 2, 1, 1, 2, 1, 0};
    for (int blind = 1; blind <= 7; ++blind) {
        for (int i = 0; i < presses[blind - 1]; ++i) {
            EXPECT_FALSE(game.IsWon());
            game.Press("blind_" + std::to_string(blind)).Settle();
        }
        if (blind == 5) game.Screenshot("shy_bathers_2_half").Restart();
    }
    EXPECT_EQ(seen(), 0);
    game.Screenshot("shy_bathers_3_won");
    EXPECT_TRUE(game.IsWon());
}
