#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void TakeOff(MiniGame& game, std::initializer_list<const char*> things) {
    for (const char* thing : things) game.Press(thing).Wait(0.6f);
}

}  // namespace

TEST(NestedBoxes, EachHoldsTheNextOne) {
    MiniGame game("mg_nested_boxes");
    game.Screenshot("nested_boxes_1_start");
    EXPECT_FALSE(game.IsShown("nail_4")) << "it is under the ticket";
    TakeOff(game, {"nail_1", "ticket"});
    EXPECT_TRUE(game.IsShown("nail_4"));
    EXPECT_FALSE(game.IsShown("crate_lid"));
    TakeOff(game, {"nail_2", "nail_3", "nail_4", "nail_5", "nail_6"});
    game.Screenshot("nested_boxes_2_loose").Press("crate_lid").Wait(0.2f).Screenshot("nested_boxes_3_opens").Settle();
    TakeOff(game, {"buckle_1", "address", "key"});
    game.Screenshot("nested_boxes_4_trunk");

    game.Restart().Wait(1);
    EXPECT_EQ(game.Find("trunk").LocalScale().x, 1) << "it isn't in the crate any more";
    EXPECT_FALSE(game.IsShown("crate"));
    EXPECT_FALSE(game.IsShown("buckle_1"));
    EXPECT_FALSE(game.IsShown("padlock_shut"));
    TakeOff(game, {"padlock", "buckle_2", "trunk_lid"});
    game.Screenshot("nested_boxes_5_hatbox", 1707, 768);

    game.Reset().Settle();
    EXPECT_TRUE(game.IsShown("trunk/padlock_shut"));
    TakeOff(game, {"ticket", "nail_1", "nail_2", "nail_3", "nail_4", "nail_5", "nail_6", "crate_lid"});
    TakeOff(game, {"address", "key", "padlock", "buckle_1", "buckle_2", "trunk_lid"});
    TakeOff(game, {"bow", "pin_1", "pin_2", "pin_3", "pin_4", "pin_5", "hatbox_lid"});
    game.Screenshot("nested_boxes_6_tin");
    TakeOff(game, {"tape_1", "tape_2", "tape_3", "tape_4", "tin_lid"});
    game.Screenshot("nested_boxes_7_matchbox");
    EXPECT_FALSE(game.IsWon());
    game.Press("matchbox_lid").Settle().Screenshot("nested_boxes_8_won");
    EXPECT_TRUE(game.IsWon());
}

// Quick hands needn't wait for each nail, and a second press on one does nothing more.
TEST(NestedBoxes, SeveralThingsComeOffAtTheSameTime) {
    MiniGame game("mg_nested_boxes");
    for (const char* nail : {"nail_1", "nail_1", "nail_2", "nail_3"}) game.Press(nail);
    game.Wait(0.6f);
    for (const char* nail : {"nail_1", "nail_2", "nail_3"}) EXPECT_FALSE(game.IsShown(nail));
}

// What a press has called isn't called again for whoever comes back: a lamp that it has put out and lit is lit.
TEST(ClickObjects, AreShownDoneByWhatTheyLeaveBehind) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "MmgCleansingsnakesandyourselfStage", "_clickObjectCleansingsnakesandyourselfs": ["nail", "lid"] } ], "children": [
        { "name": "lamp" },
        { "name": "nail", "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": "ClickObjectCleansingsnakesandyourself", "_blockClickObjects": ["../lid"],
            "_completeSteps": [ { "BOUNDEVENT": [ { "target": "../lamp", "method": "SetActive", "argument": false } ] }, { "PUTONLOCATION": "../lamp" } ] } ] },
        { "name": "lid", "at": [200, 0], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": "ClickObjectCleansingsnakesandyourself" } ] }
    ] } ])");
    EXPECT_FALSE(game.IsShown("stage/lid"));
    game.Press("stage/nail").Settle().Frames(2);
    EXPECT_TRUE(game.IsShown("stage/lamp") && game.IsShown("stage/lid"));
    game.CloseAndReopen().Wait(0.5f);
    EXPECT_TRUE(game.IsShown("stage/lamp") && game.IsShown("stage/lid"));
    game.Press("stage/lid").Settle().Frames(2);
    EXPECT_TRUE(game.IsWon());
}

TEST(ClickObjects, BeginAnewIfTheyWereLeftHalfDone) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "MmgCleansingsnakesandyourselfStage", "_clickObjectCleansingsnakesandyourselfs": ["nail"] } ], "children": [
        { "name": "picture" },
        { "name": "nail", "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": "ClickObjectCleansingsnakesandyourself",
            "_completeSteps": [ { "REMOVEFROMLOCATION": "../picture" }, { "WAITFORSECONDS": 1 } ] } ] }
    ] } ])");
    game.Press("stage/nail").Frames(5);
    EXPECT_FALSE(game.IsShown("stage/picture"));
    game.CloseAndReopen();
    EXPECT_TRUE(game.IsShown("stage/nail") && game.IsShown("stage/picture"));
    game.Press("stage/nail").Wait(1.2f);
    EXPECT_TRUE(game.IsWon());
}
