#include "kits/base_drag_n_drop.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void Hang(MiniGame& game, int mask) {
    const std::string number = std::to_string(mask);
    game.Drag("mask_" + number, "peg_" + number).Wait(0.5f);
}

}  // namespace

TEST(Masks, FollowEachOtherHome) {
    MiniGame game("mg_masks");
    game.Screenshot("masks_1_start").Screenshot("masks_1_start_phone", 1707, 768);
    for (const int mask : {3, 8, 5, 1, 6}) Hang(game, mask);
    EXPECT_FALSE(game.IsWon());
    game.Restart();

    // The others hang in a ring: who is driven out is carried on, and the last one finds its own peg free.
    Hang(game, 2);
    EXPECT_TRUE(BaseDragNDrop::IsDragging());
    game.Point({60, 40}).Frames(3).Screenshot("masks_2_carried");
    game.Press(game.Find("peg_4").Position()).Wait(0.5f);
    game.Press(game.Find("peg_9").Position()).Settle();
    EXPECT_FALSE(BaseDragNDrop::IsDragging());
    EXPECT_TRUE(game.IsWon());
}

TEST(Masks, GoBackWhenNoPegIsNear) {
    MiniGame game("mg_masks");
    const std::string start = game.Saved();
    const Vec2 place = game.Find("mask_3").Position();
    game.Find("peg_3").SetLocalAngle(10);
    game.Drag("mask_3", "peg_3").Wait(0.5f);
    EXPECT_NEAR(game.Find("mask_3").Angle(), 10, 0.01f) << "as the peg is turned";
    const std::string hung = game.Saved();
    EXPECT_NE(hung, start);
    game.Drag("mask_8", "mask_3").Wait(0.5f);
    EXPECT_EQ(game.Saved(), hung) << "what hangs right stays there";
    game.Drag(Vec2(game.Find("mask_8").Position()), {-560, 60}).Wait(0.5f);
    EXPECT_EQ(game.Saved(), hung);
    game.Reset();
    EXPECT_EQ(Vec2(game.Find("mask_3").Position()), place);
}

TEST(Masks, DontShineAnyMoreWhereTheyWereHung) {
    MiniGame game("mg_masks");
    game.Point(game.Find("mask_6").Position()).Wait(0.5f);
    EXPECT_TRUE(game.IsShown("mask_6/light"));
    game.Drag("mask_6", "peg_3").Wait(0.8f);
    EXPECT_FALSE(game.IsShown("mask_6/light"));
}

TEST(AnyMasks, AreSeenInAHandThatWaitsSwitchedOff) {
    SmallGame game(
        Stage(R"({ "type": "MgMilvertonsFearsFirstStage", "_dragPieceRoot": "hand", "_setPieces": ["mask"],
                   "_setPoints": ["peg"] })",
              R"({ "name": "hand", "active": false }, )" + Thing("peg", {}, R"({ "type": "MgMilvertonsFearsPoint" })") +
                  "," + Picture("mask", {}, R"({ "type": "MgMilvertonsFearsPiece", "_correctPoint": "../peg" })")));
    game.Press("mask").Wait(0.3f);
    EXPECT_TRUE(game.IsShown("hand/mask"));
}

TEST(AnyMasks, GoWhereTheOneThatDroveThemOutCameFrom) {
    const std::string kind = R"({ "type": "MgMilvertonsFears)";
    SmallGame game(Stage(
        kind + R"(FirstStage", "_setPieces": ["new", "old"], "_setPoints": ["peg", "free"] })",
        Thing("peg", {}, kind + R"(Point" })") + "," + Thing("free", {200, 0}, kind + R"(Point" })") + "," +
            Picture("new", {-200, -100}, kind + R"(Piece", "_minPlaceDistance": 50, "_correctPoint": "../peg" })") +
            "," + Picture("old", {}, kind + R"(Piece", "_currentPoint": "../peg", "_correctPoint": "../free" })")));
    game.Drag({-200, -100}, {0, 0}).Wait(0.5f).Press(Vec2(-200, 200)).Wait(0.5f);
    EXPECT_EQ(Vec2(game.Find("old").Position()), Vec2(-200, -100)) << "it would cover the new one";
}

TEST(AnyMasks, DontStopTheGameWhereTwoAreSaidToBeginOnOnePeg) {
    const std::string kind = R"({ "type": "MgMilvertonsFears)", onPeg = kind + R"(Piece", "_currentPoint": "../peg")";
    SmallGame game(
        Stage(kind + R"(FirstStage", "_setPieces": ["first", "second", "third"], "_setPoints": ["peg", "free"] })",
              Thing("peg", {}, kind + R"(Point" })") + "," + Thing("free", {200, 0}, kind + R"(Point" })") + "," +
                  Picture("first", {}, onPeg + R"(, "_correctPoint": "../free" })") + "," +
                  Picture("second", {}, onPeg + "}") + "," +
                  Picture("third", {-200, -100}, kind + R"(Piece", "_minPlaceDistance": 50 })")));
    game.Drag({-200, -100}, {0, 0}).Wait(0.5f).Press(Vec2(-200, 200)).Wait(0.5f);
    EXPECT_TRUE(game.Warned("begins with a state that doesn't fit its scene"));
}
