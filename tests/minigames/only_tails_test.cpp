#include "engine/ui/image.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

class OnlyTails : public testing::Test {
protected:
    static std::string Place(int deal, int place) {
        return "deal_" + std::to_string(deal) + "/mine/place_" + std::to_string(place);
    }
    static std::string Card(int deal, int card) {
        return "deal_" + std::to_string(deal) + "/hand/hand_" + std::to_string(card) + "/card";
    }
    void Lay(int deal, std::initializer_list<int> cards) {
        for (const int card : cards) game.Press(Card(deal, card)).Wait(0.1f);
    }
    float Lit(int deal) const { return game.Get<Tintable>("won_" + std::to_string(deal) + "/lit").GetColor().a; }

    MiniGame game{"mg_only_tails"};
};

}  // namespace

TEST_F(OnlyTails, AreWonByWhoeverLooksBehindTheCards) {
    game.Wait(0.6f).Screenshot("only_tails_1_start").Screenshot("only_tails_1_start_phone", 1707, 768);
    const std::string start = game.Saved();
    Lay(1, {1, 4, 3});
    game.Wait(1.2f).Screenshot("only_tails_2_lost").Settle();
    EXPECT_EQ(game.Saved(), start) << "a mouse is no match for a mouse, so it begins anew";

    Lay(1, {1, 5});
    game.Wait(0.6f);
    const std::string laid = game.Saved();
    game.Press(Vec2(game.Find(Place(1, 1)).Position())).Wait(0.6f);
    EXPECT_EQ(game.Saved(), laid) << "it is laid already";
    game.Restart().Wait(0.6f);
    EXPECT_TRUE(game.IsShown(Place(1, 2) + "/card"));
    game.Press(Card(1, 3)).Wait(2.5f).Screenshot("only_tails_3_won").Settle();
    EXPECT_EQ(Lit(1), 1);
    EXPECT_EQ(Lit(2), 0);

    game.Screenshot("only_tails_4_noses");
    Lay(2, {4, 2, 1});
    game.Settle().Screenshot("only_tails_5_ears");
    Lay(3, {5, 3, 2});
    EXPECT_FALSE(game.IsWon());
    game.Press(Card(3, 1)).Wait(6.2f).Screenshot("only_tails_6_won").Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_EQ(Lit(3), 1);
}

TEST_F(OnlyTails, CanBeCarriedToTheirPlaces) {
    game.Wait(0.6f);
    const std::string start = game.Saved();
    const Vec3 home = game.Find(Card(1, 1)).Position();
    game.Drag(Card(1, 1), Place(1, 3)).Wait(0.5f);
    EXPECT_EQ(game.Saved(), start) << "the first comes first";
    EXPECT_EQ(game.Find(Card(1, 1)).Position(), home);
    game.Drag(Card(1, 1), Place(1, 1)).Wait(0.6f);
    EXPECT_EQ(game.Find(Place(1, 1) + "/card").Position(), game.Find(Place(1, 1)).Position());
}

TEST_F(OnlyTails, ReachLessFarOnASmallerTable) {
    game.Wait(0.6f).Find("game").SetLocalScale({0.6f, 0.6f, 1});
    const std::string start = game.Saved();
    const Vec2 place = game.Find(Place(1, 1)).Position();
    game.Drag(Vec2(game.Find(Card(1, 1)).Position()), place - Vec2{0, 70}).Wait(0.5f);
    EXPECT_EQ(game.Saved(), start);
    game.Drag(Vec2(game.Find(Card(1, 1)).Position()), place - Vec2{0, 40}).Wait(0.6f);
    EXPECT_NE(game.Saved(), start);
}

TEST_F(OnlyTails, AreJudgedOnceMoreForWhoeverLeftBeforeTheVerdict) {
    game.Wait(0.6f);
    const std::string start = game.Saved();
    Lay(1, {1, 4, 3});
    EXPECT_NE(game.Saved(), start);
    game.Restart().Settle();
    EXPECT_EQ(game.Saved(), start) << "lost all the same";
    Lay(1, {1, 5, 3});
    EXPECT_EQ(Lit(1), 0);
    game.Restart().Settle();
    EXPECT_EQ(Lit(1), 1) << "and won";
}
