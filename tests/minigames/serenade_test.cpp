#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Serenade, IsSungByWhoeverCouldNotResist) {
    MiniGame game("mg_serenade");
    game.Screenshot("serenade_1_start").Drag("bone", "hole").Settle();
    EXPECT_TRUE(game.IsShown("bone")) << "no mouse eats that";
    game.Drag("cheese", "hole").Settle().Drag("yarn", "basket").Settle();
    EXPECT_TRUE(game.IsShown("cat"));
    EXPECT_FALSE(game.IsShown("bone") && game.IsShown("cat_up"));
    game.Drag("bone", "kennel").Settle();
    EXPECT_TRUE(game.IsShown("mouse_up")) << "one climbs on the other";
    game.Restart().Screenshot("serenade_2_three");
    game.Reset();
    EXPECT_FALSE(game.IsShown("dog"));
    for (const auto& [prop, place] : {std::pair("corn", "fence"), {"yarn", "basket"}, {"bone", "kennel"}})
        game.Drag(prop, place).Settle();
    EXPECT_FALSE(game.IsWon());
    game.Drag("cheese", "hole").Settle();
    EXPECT_FALSE(game.IsWon()) << "she has thrown something, and it has to fit";
    game.Restart()
        .Screenshot("serenade_3_thrown")
        .Drag("slipper", "foot")
        .Wait(1)
        .Screenshot("serenade_4_won")
        .Settle();
    EXPECT_TRUE(game.IsWon());
}
