#include "engine/ui/image.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(ShyBathers, AreHiddenOnceTheBlindsMixTheirColours) {
    MiniGame game("mg_shy_bathers");
    game.Screenshot("shy_bathers_1_start");
    const auto seen = [&] {
        int count = 0;
        for (int i = 1; i <= 12; ++i)
            count += game.Get<Tintable>("pane_" + std::to_string(i) + "/shadow").GetColor().a > 0;
        return count;
    };
    EXPECT_EQ(seen(), 12);
    const std::string start = game.Saved();
    const Color plain = game.Get<Tintable>("blind_2").GetColor();
    EXPECT_FALSE(game.IsShown("late/look")) << "it tells everything, so it lets the player think first";
    game.Wait(61).Press("late/look").Wait(1).Screenshot("shy_bathers_1_told");
    EXPECT_NE(game.Get<Tintable>("blind_2").GetColor(), plain);
    game.Settle();
    EXPECT_EQ(game.Get<Tintable>("blind_2").GetColor(), plain) << "only for a while";
    EXPECT_EQ(game.Saved(), start);
    const std::vector<int> presses{1, 3, 1, 2, 2, 3, 1};
    for (int blind = 1; blind <= 7; ++blind) {
        for (int i = 0; i < presses[blind - 1]; ++i) {
            EXPECT_FALSE(game.IsWon());
            game.Press("blind_" + std::to_string(blind)).Settle();
        }
        if (blind == 5) game.Screenshot("shy_bathers_2_half").Restart();
    }
    EXPECT_EQ(seen(), 0);
    EXPECT_FALSE(game.IsShown("late/look"));
    game.Screenshot("shy_bathers_3_won");
    EXPECT_TRUE(game.IsWon());
}
