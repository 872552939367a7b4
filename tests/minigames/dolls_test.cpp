#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class Dolls : public MiniGame {
public:
    Dolls() : MiniGame("mg_dolls") {}
    void Send(int doll, int step) { Drag("doll_" + std::to_string(doll), "step_" + std::to_string(step)).Wait(0.2f); }
};

}  // namespace

TEST(Dolls, ClimbTheStairInTheirOrder) {
    Dolls game;
    game.Screenshot("dolls_1_start").Screenshot("dolls_1_start_phone", 1707, 768);
    for (const int doll : {1, 2, 3, 5, 6}) game.Send(doll, doll);
    game.Send(4, 7);
    EXPECT_TRUE(game.IsShown("step_7/wrong"));
    game.Screenshot("dolls_2_one_wrong").Restart();
    game.Send(4, 4);
    EXPECT_FALSE(game.IsShown("step_7/wrong"));
    EXPECT_FALSE(game.IsWon());
    game.Send(7, 7);
    game.Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Dolls, BeginAnewWhenAllStandAndOneIsWrong) {
    Dolls game;
    const std::string start = game.Saved();
    for (const int doll : {1, 2, 3, 4, 5}) game.Send(doll, doll);
    game.Send(6, 7);
    game.Drag("doll_6", "doll_7").Wait(0.2f);
    EXPECT_FALSE(game.IsShown("step_7/wrong")) << "back on the floor";
    game.Send(6, 7);
    game.Send(7, 6);
    game.Settle().Screenshot("dolls_3_lost");
    EXPECT_EQ(game.Saved(), start);
    EXPECT_FALSE(game.IsWon());
}

TEST(Dolls, MayBeTakenByWhatLiesOverThem) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgStoryOfSorrowStage", "_groups": [["doll", 0]], "_slots": ["step"], "_baseZone": "floor" } ], "children": [
        { "name": "floor", "at": [0, -200], "components": [ { "type": "UiRect", "_sizeDelta": [600, 200] }, { "type": "Image" }, { "type": "MgStoryOfSorrowSlot" } ] },
        { "name": "step", "at": [0, 100], "components": [ { "type": "UiRect", "_sizeDelta": [200, 200] }, { "type": "Image" },
          { "type": "MgStoryOfSorrowSlot", "_slot": ".", "_wrongLight": "wrong" } ], "children": [ { "name": "wrong", "components": [ { "type": "Image", "_isRaycastTarget": false } ] } ] },
        { "name": "doll", "at": [0, -200], "components": [ { "type": "MgStoryOfSorrowItem", "_emptyGraphic": "touch" } ], "children": [
          { "name": "touch", "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "EmptyGraphic" } ] } ] } ] } ])");
    game.Drag(Vec2{0, -200}, Vec2{0, 100}).Settle();
    EXPECT_TRUE(game.IsWon());
}

// Their stage has no group that could fade them.
TEST(AnyDolls, MakeRoomForWhatTheEndShows) {
    const std::string kind = R"({ "type": "MgStoryOfSorrow)";
    SmallGame game("[" +
                   Thing("stage", {}, kind + R"(Stage", "_groups": [ { "_item": "../doll" } ], "_slots": ["../step"],
                                                "_baseZone": "../floor" })") +
                   "," + Picture("floor", {-200, 0}) + "," +
                   Thing("step", {200, 0},
                         R"({ "type": "UiRect", "_sizeDelta": [60, 60] }, )" + kind +
                             R"(Slot", "_slot": "open", "_wrongLight": "wrong" })",
                         Picture("open", {}, Listens) + "," + Picture("wrong", {})) +
                   "," + Picture("doll", {-200, 0}, kind + R"(Item" })") + "]");
    game.Drag({-200, 0}, {200, 0}).Wait(1);
    EXPECT_TRUE(game.IsWon());
    EXPECT_FALSE(game.IsShown("doll"));
}

TEST(AnyDolls, TakeBackTheirStepsOnAReset) {
    SmallGame game(Stage(
        R"({ "type": "MgStoryOfSorrowStage", "_groups": [ { "_item": "box/doll", "_correctSlotId": 1 } ],
             "_slots": ["left", "right"], "_wrongPlacement": [ { "PUTONLOCATION": "moth" } ] })",
        Picture("left", {-200, 0}, R"({ "type": "MgStoryOfSorrowSlot" })") + "," +
            Picture("right", {200, 0}, R"({ "type": "MgStoryOfSorrowSlot" })") + "," +
            Thing("box", {0, -200}, "", Picture("doll", {}, R"({ "type": "MgStoryOfSorrowItem" })")) + "," +
            Off(Picture("moth", {0, 200}))));
    game.Drag(Vec2(0, -200), Vec2(-200, 0)).Frames(2);
    EXPECT_TRUE(game.IsShown("moth"));
    game.Settle();
    game.Reset();
    EXPECT_FALSE(game.IsShown("moth"));
}
