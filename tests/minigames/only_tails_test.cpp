#include "engine/ui/image.h"
#include "tests/minigames/small_game.h"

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

// Of a card that is no higher than the other one.
TEST(AnyOnlyTails, HasVerdictsThatMayWaitSwitchedOff) {
    const std::string kind = R"({ "type": "MgMayorsCatEscaped)";
    for (const std::string look : {"Image", "SpriteRenderer"}) {
        SmallGame game(Stage(
            kind +
                R"(", "_opponentCardNominals": [0], "_playerHandCardNominals": [0], "_cardNominalSprites": ["art/ui/glow"],
     "_cardsPool": "pack", "_opponentCardsGroup": "table", "_playerCardsGroup": "table", "_playerHandCardsRoot": "hand",
     "_opponentCardSlots": ["table/theirs"], "_playerCardSlots": ["table/mine"], "_playerHandSlots": ["hand/first"],
     "_wrongCardColor": "#ff0000", "_stageFailSteps": [ { "WAITFORSECONDS": 3 } ] })",
            Thing("pack", {}, kind + R"(CardsPool", "_cardPrefab": "../card" })") + "," +
                Thing("table", {}, R"({ "type": "CanvasGroup" })",
                      Thing("theirs", {0, 200}, "") + "," + Thing("mine", {}, "")) +
                "," + Thing("hand", {}, "", Thing("first", {}, "")) +
                R"(, { "name": "card", "active": false, "components": [ { "type": "UiRect" }, )" + kind +
                R"(CardView", "_image": "face", "_addImage": "verdict" } ], "children": [)" +
                Picture("face", {}, R"({ "type": "CanvasGroup" })") +
                R"(, { "name": "verdict", "active": false, "components": [ { "type": "UiRect" }, { "type": ")" + look +
                R"(" } ] } ] })"));
        game.Press("first/card").Wait(1.5f);
        EXPECT_TRUE(game.IsShown("mine/card/verdict")) << look;
    }
}

TEST(AnyOnlyTails, ShowsWhatAWonStageHasLeft) {
    const auto deal = [](const std::string& name, const std::string& steps) {
        return Thing(name, {},
                     R"({ "type": "MgMayorsCatEscaped", "_opponentCardNominals": [0], "_playerHandCardNominals": [1],
            "_cardsPool": "/game/pool", "_opponentCardsGroup": "theirs", "_playerCardsGroup": "mine",
            "_playerHandCardsRoot": "hand", "_cardNominalSprites": ["art/ui/glow", "art/ui/glow"], "_opponentCardSlots":
            ["theirs"], "_playerCardSlots": ["mine"], "_playerHandSlots": ["hand/first"], "_stageCompleteSteps": [)" +
                         steps + "] }",
                     Thing("theirs", {0, 200}, "") + "," + Thing("mine", {}, "") + "," +
                         Thing("hand", {0, -200}, "", Thing("first", {}, "")));
    };
    SmallGame game("[" +
                   Thing("pool", {}, R"({ "type": "MgMayorsCatEscapedCardsPool", "_cardPrefab": "card" })",
                         Picture("card", {}, R"({ "type": "MgMayorsCatEscapedCardView", "_image": ".",
                                                  "_addImage": "tint" })",
                                 Picture("tint", {}))) +
                   "," + deal("first", R"({ "PUTONLOCATION": "../cup" })") + "," + deal("second", "") + "," +
                   Off(Picture("cup", {0, 200})) + "]");
    game.Load(R"({"_serializedStageStates":["","{\"CardsInHandSelected\":[0]}"],"CurrentStageIndex":1})");
    EXPECT_TRUE(game.IsShown("cup"));
}
