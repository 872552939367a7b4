#include "minigames/cog_rods/push.h"

#include "minigames/cog_rods/cog_rods.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

using namespace MG::Enigmadeciphering;

TEST(CogRods, PushCogsAheadAndStopWhereTheseCantGoOn) {
    using enum MovementType;
    struct Case {
        std::vector<int> cogs;
        Rod rod;
        std::vector<int> after;
        int length;
    };
    // 5 columns, 4 rows
    for (const auto& [cogs, rod, after, length] : std::vector<Case>{
             {{7}, {LeftToRight, 10, 3}, {7}, 3},    // nothing is in its way
             {{10}, {LeftToRight, 10, 3}, {13}, 3},  // to the first cell beyond its reach
             {{12, 13}, {LeftToRight, 10, 3}, {13, 14}, 3},
             {{14}, {LeftToRight, 12, 3}, {14}, 2},  // only the last cell is taken
             {{13, 14}, {LeftToRight, 12, 3}, {13, 14}, 0},
             {{4}, {RightToLeft, 4, 2}, {2}, 2},
             {{10}, {RightToLeft, 14, 5}, {10}, 4},  // and never round into another row
             {{2, 7}, {TopToBottom, 2, 1}, {7, 12}, 1},
             {{17}, {BottomToTop, 17, 3}, {2}, 3},
         }) {
        const Push push = PushInto({4, 5}, cogs, rod);
        EXPECT_EQ(push.cogs, after) << "with " << cogs[0] << " first";
        EXPECT_EQ(push.length, length) << "with " << cogs[0] << " first";
    }
}

TEST(CogRods, LetTheCockerelCrowOnceTheTrainIsWhole) {
    MiniGame game("mg_cog_rods");
    game.Screenshot("cog_rods_1_start");
    const auto push = [&](int rod) { game.Press("rod_" + std::to_string(rod)).Settle(); };
    game.Press("rod_7").Wait(0.5f).Screenshot("cog_rods_2_pushes").Settle();
    for (const int rod : {10, 5, 7}) push(rod);
    game.Restart().Screenshot("cog_rods_3_half");
    push(3);
    EXPECT_FALSE(game.IsWon());
    game.Press("rod_11").Until("it is won", [&] { return game.IsWon(); }).Wait(1.3f).Screenshot("cog_rods_4_crows");
}

// A cog lies at an angle, and the rod is seen only while it pushes.
TEST(CogRods, AreAsTheSceneHasThem) {
    const std::string kind = "MG::Enigmadeciphering::MgEnigmadeciphering";
    SmallGame game(R"([ { "name": "works", "components": [ { "type": ")" + kind + R"(Stage", "_gears": ["cog"],
            "_wire": "rod", "_speed": 400, "_topLeftCorner": "upper_left", "_bottomRightCorner": "lower_right",
            "_rowsCounter": 1, "_columnsCounter": 2, "_defaultState": [0], "_winCellIndexes": [1] } ], "children": [
        { "name": "upper_left", "at": [-100, 50] }, { "name": "lower_right", "at": [100, -50] },
        { "name": "cog", "angle": 20, "components": [ { "type": ")" +
                   kind + R"(Gear" } ] },
        { "name": "rod", "active": false },
        { "name": "button", "at": [-200, 0], "components": [ { "type": "UiRect" }, { "type": "Image" },
            { "type": ")" +
                   kind + R"(Button", "_movementType": "LeftToRight" },
            { "type": "Button", "OnClick": [ { "target": "..:)" +
                   kind + R"(Stage", "method": "OnButtonClick",
                                               "argument": "." } ] } ] } ] } ])");
    game.Press("button").Wait(0.2f);
    EXPECT_TRUE(game.IsShown("rod"));
    game.Until("it is won", [&] { return game.IsWon(); }).Wait(1);
    EXPECT_FALSE(game.IsShown("rod"));
    EXPECT_NEAR(game.Find("cog").Angle(), 20, 0.01f);
}

// Each lies where the other one does, and its button beside the cogs, which fade.
TEST(CogRods, MayLieBelowTheNextOnes) {
    const std::string kind = R"({ "type": "MG::Enigmadeciphering::MgEnigmadeciphering)";
    const auto works = [&kind](const std::string& name) {
        return R"({ "name": ")" + name + R"(", "components": [ )" + kind +
               R"(Stage", "_gears": ["cogs/cog"], "_wire": "rod", "_speed": 400, "_topLeftCorner": "upper_left",
                "_bottomRightCorner": "lower_right", "_rowsCounter": 1, "_columnsCounter": 2, "_defaultState": [0],
                "_winCellIndexes": [1], "_canvasGroupForResetAndSkip": "cogs" } ], "children": [
            { "name": "upper_left", "at": [-100, 50] }, { "name": "lower_right", "at": [100, -50] }, { "name": "rod" },
            { "name": "cogs", "components": [ { "type": "CanvasGroup" } ], "children": [
              { "name": "cog", "components": [ )" +
               kind + R"(Gear" } ] } ] },
            { "name": "button", "at": [-200, 0], "components": [ { "type": "UiRect" }, { "type": "Image" }, )" +
               kind + R"(Button", "_movementType": "LeftToRight" },
              { "type": "Button", "OnClick": [ { "target": "..", "method": "OnButtonClick", "argument": "." } ] } ] } ] })";
    };
    SmallGame game("[" + works("first") + "," + works("second") + "]");
    game.Press("first/button").Wait(2).Settle();
    game.Press("second/button").Wait(2).Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

// The rod lies on the button that it comes from.
TEST(AnyCogRods, CanBeWonInAPlainScene) {
    const std::string kind = "MG::Enigmadeciphering::MgEnigmadeciphering";
    SmallGame game(
        Stage(R"({ "type": ")" + kind + R"(Stage", "_gears": ["cog"], "_wire": "rod", "_speed": 600,
                                 "_topLeftCorner": "upper_left", "_bottomRightCorner": "lower_right", "_rowsCounter": 1,
                                 "_columnsCounter": 2, "_defaultState": [0], "_winCellIndexes": [1] })",
              Thing("upper_left", {-100, 50}, "") + "," + Thing("lower_right", {100, -50}, "") + "," +
                  Picture("cog", {}, R"({ "type": ")" + kind + R"(Gear", "_correctPositionImage": "fits" })",
                          Picture("fits", {})) +
                  "," +
                  Picture("button", {-200, 0},
                          R"({ "type": ")" + kind + R"(Button", "_movementType": "LeftToRight", "_length": 1 }, )" +
                              Bound(kind + "Stage", "OnButtonClick", R"(".")")) +
                  "," + Picture("rod", {-200, 0}, R"({ "type": "CanvasGroup" })")));
    game.WinBy({"button"});
}

TEST(AnyCogRods, StayOnTheirBoardWhereItIsSmaller) {
    const std::string kind = R"({ "type": "MG::Enigmadeciphering::MgEnigmadeciphering)";
    SmallGame game(
        R"([ { "name": "half", "scale": 0.5, "children": )" +
        Stage(kind +
                  R"(Stage", "_gears": ["cog"], "_wire": "rod", "_topLeftCorner": "first", "_bottomRightCorner": "last",
                     "_rowsCounter": 3, "_columnsCounter": 3, "_defaultState": [2], "_winCellIndexes": [0] })",
              Picture("cog", {}, kind + R"(Gear" })") + "," + Picture("rod", {}) + "," +
                  Thing("first", {-150, 150}, "") + "," + Thing("last", {150, -150}, "")) +
        "} ]");
    EXPECT_EQ(Vec2(game.Find("cog").Position()), Vec2(50, 50));
}
