#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(OnlyTails, IsWonByWhoeverLooksBehindTheCards) {
    MiniGame game("mg_only_tails");
    const auto lay = [&](int deal, std::initializer_list<int> cards) {
        for (const int card : cards)
            game.Press("deal_" + std::to_string(deal) + "/hand_" + std::to_string(card)).Settle();
    };
    game.Screenshot("only_tails_1_start").Screenshot("only_tails_1_start_phone", 1707, 768);
    const std::string start = game.Saved();
    lay(1, {1, 4});
    game.Press("deal_1/hand_3").Wait(1).Screenshot("only_tails_2_lost").Settle();
    EXPECT_EQ(game.Saved(), start) << "a mouse is no match for a mouse, so it begins anew";

    lay(1, {1, 5});
    const Vec3 pig = game.Find("deal_1/hand_1").Position();
    game.Press("deal_1/hand_1").Settle();
    EXPECT_EQ(game.Find("deal_1/hand_1").Position(), pig) << "it is laid already";
    game.Restart();
    EXPECT_EQ(game.Find("deal_1/hand_1").Position(), pig);
    game.Press("deal_1/hand_3").Wait(2).Screenshot("only_tails_3_won").Settle();
    EXPECT_TRUE(game.IsShown("won_1/lit"));

    game.Screenshot("only_tails_4_noses");
    lay(2, {4, 2, 1});
    game.Screenshot("only_tails_5_ears");
    lay(3, {5, 3, 2});
    EXPECT_FALSE(game.IsWon());
    game.Press("deal_3/hand_1").Wait(2).Screenshot("only_tails_6_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(OnlyTails, CanBeCarriedToTheirPlaces) {
    MiniGame game("mg_only_tails");
    const std::string start = game.Saved();
    const Vec3 home = game.Find("deal_1/hand_1").Position();
    game.Drag("deal_1/hand_1", "deal_1/place_3").Wait(0.5f);
    EXPECT_EQ(game.Saved(), start) << "the first comes first";
    EXPECT_EQ(game.Find("deal_1/hand_1").Position(), home);
    game.Drag("deal_1/hand_1", "deal_1/place_1").Settle();
    EXPECT_EQ(game.Find("deal_1/hand_1").Position(), game.Find("deal_1/place_1").Position());
}
