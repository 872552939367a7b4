#include "minigames/bells/bells.h"

#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Bells, AWrongBellUndoesTheOthers) {
    MiniGame game("mg_bells");
    game.Screenshot("bells_1_start");
    game.Press("bell_4").Wait(0.2f).Screenshot("bells_2_rings").Settle().Press("bell_3").Settle();
    EXPECT_TRUE(game.IsShown("bell_3/glow"));
    game.Restart();
    EXPECT_TRUE(game.IsShown("bell_3/glow"));
    game.Press("bell_1").Wait(0.7f).Screenshot("bells_2_wrong").Settle();
    EXPECT_FALSE(game.IsShown("bell_3/glow"));

    for (const char* bell : {"bell_4", "bell_3", "bell_2", "bell_5"}) game.Press(bell).Settle();
    EXPECT_FALSE(game.IsWon());
    game.Screenshot("bells_3_nearly").Press("bell_1/pulled").Settle();  // by its rope
    EXPECT_TRUE(game.IsWon());
}

// Whoever knows the order rings it out, and doesn't wait for each bell to come to rest.
TEST(Bells, QuickHandsAreFollowed) {
    MiniGame game("mg_bells");
    for (const char* bell : {"bell_4", "bell_3", "bell_2", "bell_5", "bell_1"}) game.Press(bell).Wait(0.2f);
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
    for (const char* bell : {"bell_4", "bell_3", "bell_2", "bell_5"}) game.Press(bell).Settle();
    game.Press("bell_1").Frames(3);
    game.CloseAndReopen();
    game.Until("it is won", [&] { return game.IsWon(); });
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
