#include "minigames/bells/bells.h"

#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

// As the boat sails out. So one rings for the drowned, and the town answers.
void RingOut(MiniGame& game) {
    for (const char* bell : {"bell_4", "bell_3", "bell_2", "bell_5", "bell_1"}) game.Press(bell).Settle();
    game.HearOut().Settle();
}

}  // namespace

TEST(Bells, AreRungOutAndThenHome) {
    MiniGame game("mg_bells");
    game.Screenshot("bells_1_start");
    game.Press("bell_4").Wait(0.2f).Screenshot("bells_2_rings").Settle().Press("bell_3").Settle();
    game.Press("bells/pan").Settle();  // it sounds, and nobody minds
    EXPECT_TRUE(game.IsShown("bell_3/glow"));
    game.Restart();
    EXPECT_TRUE(game.IsShown("bell_3/glow"));
    game.Press("bell_1").Wait(0.7f).Screenshot("bells_2_wrong").Settle();
    EXPECT_FALSE(game.IsShown("bell_3/glow"));
    EXPECT_FALSE(game.IsShown("widow/awake"));

    RingOut(game);
    EXPECT_TRUE(game.IsShown("widow/bare"));
    game.Restart();
    EXPECT_TRUE(game.IsShown("widow/bare"));
    game.Screenshot("bells_3_drowned");
    game.Press("bell_1")
        .Settle()
        .Press("bell_5")
        .Settle()
        .Press("gull_moved/bell")
        .Wait(0.4f)
        .Screenshot("bells_4_gull")
        .Settle();
    EXPECT_TRUE(game.IsShown("captain/glad")) << "the gull's bell is nobody's mistake";
    game.Press("bell_3").Wait(0.7f).Screenshot("bells_4_wrong").Settle();
    EXPECT_FALSE(game.IsShown("captain/glad"));

    game.Press("bell_1/pulled").Settle();  // by its rope
    for (const char* thing : {"bell_5", "bells/pan", "bell_3"}) game.Press(thing).Settle();
    EXPECT_FALSE(game.IsWon());
    game.Screenshot("bells_5_nearly").Press("bell_4").Settle();
    EXPECT_TRUE(game.IsWon());
}

// Whoever knows the order rings it out, and doesn't wait for each bell to come to rest.
TEST(Bells, QuickHandsAreFollowed) {
    MiniGame game("mg_bells");
    RingOut(game);
    for (const char* thing : {"bell_1", "bell_5", "bells/pan", "bell_3", "bell_4"}) game.Press(thing).Wait(0.2f);
    game.Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Bells, ADoubleClickIsNoMistake) {
    MiniGame game("mg_bells");
    game.Press("bell_4").Press("bell_4").Settle();
    EXPECT_TRUE(game.IsShown("bell_4/glow"));
}

TEST(Bells, TheLastOneNeedNotBeHeardOut) {
    MiniGame game("mg_bells");
    RingOut(game);
    for (const char* thing : {"bell_1", "bell_5", "bells/pan", "bell_3"}) game.Press(thing).Settle();
    game.Press("bell_4").Frames(3);
    game.CloseAndReopen();
    game.Until("it is won", [&] { return game.IsWon(); });
}

// It was once over when they had been rung out.
TEST(Bells, GoOnWhereTheyWereOnlyRungOut) {
    MiniGame game("mg_bells");
    LoadState(game, MmgClicksInTheRightOrderState{.ClicksCounter = 2});
    for (const char* bell : {"bell_2", "bell_5", "bell_1"}) game.Press(bell).Settle();
    game.HearOut().Settle();
    EXPECT_TRUE(game.IsShown("widow/bare"));
}

TEST(AnyBells, MayBeAskedForInAnotherOrder) {
    const std::string kind = R"({ "type": "MmgClicksInTheRightOrder)";
    const auto stage = [&](const std::string& name, const std::string& first, const std::string& second) {
        return Thing(name, {},
                     R"({ "type": "UiRect" }, )" + kind + R"(Stage", "_clicksInTheRightOrder": [
                                                             { "ObjToClick": "../)" +
                         first + R"(" }, { "ObjToClick": "../)" + second + R"(" } ] })");
    };
    SmallGame game("[" + stage("stage_1", "low", "high") + "," + stage("stage_2", "high", "low") + "," +
                   Picture("low", {-100, 0}, kind + R"(Object" })") + "," +
                   Picture("high", {100, 0}, kind + R"(Object" })") + "]");
    for (const char* bell : {"low", "high", "high", "low"}) game.Press(bell).Wait(1);
    EXPECT_TRUE(game.IsWon());
}

// After a restart nobody knows any more that these steps have run.
TEST(AnyBells, TakeBackStepsThatRanLongAgo) {
    const std::string kind = R"({ "type": "MmgClicksInTheRightOrder)";
    SmallGame game(Stage(kind + R"(Stage", "_clicksInTheRightOrder": [
                                   { "ObjToClick": "first", "ActionSteps": [ { "PUTONLOCATION": "note" } ] },
                                   { "ObjToClick": "second" } ] })",
                         Picture("first", {-200, 0}, kind + R"(Object" })") + "," +
                             Picture("second", {200, 0}, kind + R"(Object" })") + "," +
                             Off(Picture("note", {0, 200}))));
    LoadState(game, MmgClicksInTheRightOrderState{.ClicksCounter = 1});
    EXPECT_TRUE(game.IsShown("note"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("note"));
}
