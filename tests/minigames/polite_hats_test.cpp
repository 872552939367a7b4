#include "minigames/polite_hats/polite_hats.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

using namespace MG::Opensafe;

TEST(PoliteHats, PullOthersAlongAsFarAsTheyGo) {
    std::vector<float> values{1, 4, 0, 2};
    MoveSlider(values, 0, 3, {{1, 1}, {2, -1}, {3, 0.5f}}, 5);
    EXPECT_EQ(values, (std::vector<float>{3, 5, 0, 3}));
    MoveSlider(values, 3, 9, {}, 5);
    EXPECT_EQ(values, (std::vector<float>{3, 5, 0, 5})) << "it has an end itself";
}

TEST(PoliteHats, SitRightWhenTheOneWhomAllGreetComesFirst) {
    MiniGame game("mg_polite_hats");
    const auto lift = [&](int hat, float steps) {
        const Vec2 from = game.Find("hat_" + std::to_string(hat)).Position();
        game.Drag(from, from + Vec2{0, 44 * steps}).Settle();
    };
    game.Screenshot("polite_hats_1_start");
    lift(3, 3.2f);  // it comes to rest on a whole step
    game.Screenshot("polite_hats_2_third").Restart();
    EXPECT_TRUE(game.IsShown("pleased_3"));
    lift(1, -1);
    lift(4, -2);
    EXPECT_FALSE(game.IsWon()) << game.Saved();
    lift(2, -2);
    game.Wait(1).Screenshot("polite_hats_3_won").Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}
