#include "engine/input/input_lock.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(TwinDivers, ReachTheWaterTogetherIfTheWayIsMadeFromBelow) {
    MiniGame game("mg_twin_divers");
    const std::string start = game.Saved();
    game.Screenshot("twin_divers_1_start");
    for (const char* arrow : {"6/right", "5/left", "4/left", "3/right", "2/left"})  // nobody has to wait for a row
        game.Press("stage_1/buttons/arrows_" + std::string(arrow)).Frames(4);
    game.Wait(7).Screenshot("twin_divers_2_open").Restart();
    EXPECT_FALSE(game.IsWon());
    game.Press("stage_1/buttons/arrows_1/right").Wait(4).Settle();
    EXPECT_FALSE(game.IsWon());
    for (const char* arrow : {"6/right", "5/left", "4/right", "3/left", "2/left"})
        game.Press("stage_2/buttons/arrows_" + std::string(arrow)).Wait(1.1f);
    game.Wait(3).Screenshot("twin_divers_3_sister").Press("stage_2/buttons/arrows_1/right").Wait(3).Settle();
    game.Screenshot("twin_divers_5_won");
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

TEST(TwinDivers, BeginAnewIfOneFallsDeeperThanTheOther) {
    MiniGame game("mg_twin_divers");
    const std::string start = game.Saved();
    const float top = game.Find("stage_1/twin_1").Position().y;
    game.Press("stage_1/buttons/arrows_5/left").Wait(1.1f);
    EXPECT_NE(game.Saved(), start);
    game.Press("stage_1/buttons/arrows_1/right").Wait(1.8f);
    game.Screenshot("twin_divers_4_apart");
    EXPECT_NE(game.Find("stage_1/twin_1").Position().y, game.Find("stage_1/twin_2").Position().y);
    game.Wait(3).Settle();
    EXPECT_EQ(game.Saved(), start) << "the rows are back, too";
    EXPECT_EQ(game.Find("stage_1/twin_1").Position().y, top);
    EXPECT_EQ(game.Find("stage_1/twin_2").Position().y, top);
}

// A row that is just sliding then makes the way back longer.
TEST(TwinDivers, HearWhichRowsComeNextWhileTheyClimbBack) {
    MiniGame game("mg_twin_divers");
    const auto press = [&](const std::string& arrow) { game.Press("stage_1/buttons/arrows_" + arrow); };
    const std::vector<std::string> next{"4/left", "3/right", "2/left"};
    for (const std::string& arrow : next) press(arrow);
    game.Wait(4);
    const std::string wanted = game.Saved();
    game.Reset();
    press("5/left");
    game.Wait(1.1f);
    press("1/right");
    game.Wait(1.7f);
    press("6/right");
    game.Until("they have come apart", [] { return InputLock::Get().IsHeld(); });
    for (const std::string& arrow : next) {
        game.Frames(10);
        press(arrow);
    }
    EXPECT_TRUE(InputLock::Get().IsHeld());
    game.Settle().Wait(4);
    EXPECT_EQ(game.Saved(), wanted);
}

TEST(TwinDivers, GoOnFromAnOlderSave) {
    MiniGame game("mg_twin_divers");
    game.Load(
        R"({"_serializedStageStates":["","{\"Rows\":[0,-1,-1,1,-1,1],\"AxeY\":-1}"],"CurrentStageIndex":1,"SkippingStageIndex":-1})");
    game.Press("stage_2/buttons/arrows_1/right").Wait(3).Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

TEST(TwinDivers, CantSlideARowWithoutBlocks) {
    const auto button = [](const char* name, int x) {
        return R"({ "name": ")" + std::string(name) + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [50, 50] }, { "type": "Image" }, { "type": "Button" } ] })";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgReleaseFirstStage", "_setBoard": "board", "_setAxes": ["diver"] } ], "children": [
        { "name": "board", "components": [ { "type": "MgReleaseBoard", "_pivot": "../first", "_setBlockPrefab": "../block", "_setRowPrefab": "../row",
          "_setButtonPackPrefab": "../pack", "_buttonCanvas": "../buttons", "_scaler": 60, "_rows": 2, "_columns": 3, "CustomCellDrawing": [[false, true], [false, false]] } ] },
        { "name": "buttons" }, { "name": "first", "at": [-60, 0] },
        { "name": "block", "active": false, "components": [ { "type": "MgReleaseBlock" } ] },
        { "name": "row", "active": false, "components": [ { "type": "MgReleaseRow" } ] },
        { "name": "pack", "active": false, "components": [ { "type": "MgReleaseButtonPack", "_leftButton": "left", "_rightButton": "right" } ], "children": [ )" +
        button("left", -300) + ", " + button("right", 300) +
        R"( ] }, { "name": "diver", "at": [-60, 60], "components": [ { "type": "MgReleaseAxe", "_setStage": "..", "_setBoard": "../board", "x": 0 } ] } ] } ])");
    const std::string start = game.Saved();
    game.Press("pack_1/right").Wait(2.5f).Settle();
    EXPECT_EQ(game.Saved(), start);
    game.Press("pack_2/right").Wait(3).Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}
