#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(GardenPath, IsWonWhenEveryTileIsHome) {
    MiniGame game("mg_garden_path");
    game.Settle().Screenshot("garden_path_1_start");
    const std::string start = game.Saved();
    game.Press("turn").Settle();
    EXPECT_EQ(game.Saved(), start) << "nothing is selected";
    game.Press("piece_1").Settle();
    EXPECT_EQ(game.Saved(), start) << "it is only chosen";
    for (int i = 0; i < 3; ++i) {
        game.Press("piece_1/chosen/again").Settle();
        EXPECT_EQ(game.Saved() == start, i == 2) << "pressed again it turns, and three thirds are a whole turn";
    }

    const auto turnHome = [&](int piece, int times) {
        if (piece != 1) game.Press("piece_" + std::to_string(piece));  // that one is still chosen
        for (int i = 0; i < times; ++i) game.Press("turn").Settle();
    };
    const int starts[] = {1, 2, 1, 0, 2, 1, 2, 1, 2, 2, 0, 1, 1, 2, 1, 2};  // thirds of a turn away from home
    for (int i = 0; i < 16; ++i) {
        if (i == 8) game.Screenshot("garden_path_2_half").Restart().Settle();
        EXPECT_FALSE(game.IsWon());
        if (starts[i] > 0) turnHome(i + 1, 3 - starts[i]);
    }
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.5f).Screenshot("garden_path_3_won");
}

// Under a cover, which is only seen while the stage comes and goes.
TEST(AnyGardenPath, CanBeWonInAPlainScene) {
    SmallGame game(
        Stage(R"({ "type": "MgPursuitStage", "_puzzles": ["slab"], "_startRotations": [2], "_puzzleField": "field",
                   "_canvasGroup": "field", "_fader": "cover" })",
              Picture("slab", {}, R"({ "type": "MgPursuitPuzzle" }, )" + Bound("MgPursuitStage", "SelectPuzzle", "0")) +
                  "," + Picture("turn", {0, 100}, Bound("MgPursuitStage", "RotatePuzzle")) + "," +
                  Thing("field", {}, R"({ "type": "CanvasGroup" })") + "," +
                  Thing("cover", {}, R"({ "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "Image" },
                                          { "type": "CanvasGroup" })")));
    game.WinBy({"slab", "turn"});
}

// The second stage fades in before its tasks begin, one of which switches its board on.
TEST(AnyGardenPath, MayWaitSwitchedOffForItsTask) {
    const std::string isNext = R"(, "_beginTasks": [ { "type": "MgStageTaskSetActive", "_target": "..",
                                  "_isActive": true } ])";
    const auto board = [](const std::string& name, const std::string& tasks) {
        return Thing(name, {}, "",
                     Thing(name + "_stage", {},
                           R"({ "type": "MgPursuitStage", "_puzzles": ["path"], "_startRotations": [1],
                                "_puzzleField": "." )" +
                               tasks + " }",
                           Picture("path", {}, R"({ "type": "MgPursuitPuzzle" })")));
    };
    SmallGame game("[" + board("first", "") + "," + Off(board("second", isNext)) + "]");
    game.Skip();
    EXPECT_TRUE(game.IsShown("second/second_stage/path"));
    game.CloseAndReopen();
    game.Skip();
    EXPECT_TRUE(game.IsWon());
}

// What the light is copied from lies about in the scene.
TEST(AnyGardenPath, HidesALightThatWasLeftOn) {
    SmallGame game(
        Stage(R"({ "type": "MgPursuitStage", "_puzzles": ["piece"], "_startRotations": [1], "_puzzleField": "piece" })",
              Picture("piece", {}, R"({ "type": "MgPursuitPuzzle", "_add": "/game/stage/light" })") + "," +
                  Picture("light", {})));
    EXPECT_FALSE(game.IsShown("stage/light"));
}
