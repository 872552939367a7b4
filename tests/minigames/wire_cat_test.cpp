#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class WireCat : public testing::Test {
protected:
    // Along the back, as far as the given part of it, without letting go.
    void Stroke(int to) {
        game.Point(Spark(1)).Hold().Frames(3);
        for (int i = 2; i <= to; ++i) game.Point(Spark(i)).Frames(1);
    }
    Vec2 Spark(int number) { return game.Find(side + "/spark_" + std::to_string(number)).Position(); }
    Vec2 Amber() { return game.Find(side + "/amber").Position(); }

    MiniGame game{"mg_wire_cat"};
    std::string side = "cushion";
};

}  // namespace

TEST_F(WireCat, PurrsWhenBothHerSidesAreStrokedInOneGo) {
    game.Screenshot("wire_cat_1_start");
    Stroke(20);
    game.Wait(0.2f).Screenshot("wire_cat_2_sparks");
    for (int i = 21; i <= 31; ++i) game.Point(Spark(i)).Frames(1);
    game.Release().Wait(1).Settle().Screenshot("wire_cat_3_turned");
    EXPECT_FALSE(game.IsWon());
    side = "other_side";
    Stroke(31);
    game.Release().Wait(1.2f).Screenshot("wire_cat_4_awake").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST_F(WireCat, HissesAtWhoeverLetsGoSlipsOrTakesAShortCut) {
    const auto expectAnew = [&](const char* how) {
        game.Wait(0.5f).Settle().Release().Settle();
        EXPECT_LT((Amber() - Spark(1)).Length(), 1) << how;
        EXPECT_FALSE(game.IsWon()) << how;
    };
    Stroke(12);
    game.Release();
    expectAnew("let go");
    Stroke(12);
    game.Point(Spark(12) - Vec2{0, 90});
    expectAnew("slipped");
    Stroke(3);
    game.Point(Spark(31));  // from one frame to the next
    expectAnew("a flick to the end");
}

TEST_F(WireCat, IsStrokedWithoutAHeldButtonToo) {
    game.Press(Spark(1)).Frames(6);
    for (int i = 2; i <= 12; ++i) game.Point(Spark(i)).Frames(1);
    EXPECT_LT((Amber() - Spark(12)).Length(), 1);
    game.Press(Spark(12)).Wait(1.2f).Settle();
    EXPECT_LT((Amber() - Spark(1)).Length(), 1) << "the second press lets go";

    game.Press(Spark(1)).Frames(6);
    for (int i = 2; i <= 31; ++i) game.Point(Spark(i)).Frames(1);
    game.Wait(1).Settle();
    side = "other_side";
    for (int i = 1; i <= 31; i += 2) game.Touch(Spark(i)).Frames(6);
    game.Wait(1.2f).Settle();
    EXPECT_TRUE(game.IsWon()) << "a finger that has to be lifted goes from place to place";
}

TEST(AnyWireCat, MayWaitSwitchedOff) {
    SmallGame game(Stage(R"({ "type": "MG::Getoutofchest::MgGetoutofchestStage", "_dragable": "amber",
                              "_startPoint": ".", "_winPoint": "tip" })",
                         Picture("tip", {200, 0}) + "," + Off(Thing("amber", {}, R"({ "type": "UiRect" },
                                                              { "type": "MG::Getoutofchest::MgGetoutofchestDragable" })"))));
    game.Warned("is solved before it is played");
    EXPECT_TRUE(game.IsShown("amber"));
}
