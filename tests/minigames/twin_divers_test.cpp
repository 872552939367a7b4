#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(TwinDivers, ReachTheWaterTogetherIfTheWayIsMadeFromBelow) {
    MiniGame game("mg_twin_divers");
    const std::string start = game.Saved();
    game.Screenshot("twin_divers_1_start");
    for (const char* arrow : {"right_6", "left_5", "left_4", "right_3", "left_2"})  // nobody has to wait for a row
        game.Press("stage_1/" + std::string(arrow)).Frames(4);
    game.Wait(7).Screenshot("twin_divers_2_open").Restart();
    EXPECT_FALSE(game.IsWon());
    game.Press("stage_1/right_1").Wait(4).Settle();
    EXPECT_FALSE(game.IsWon());
    for (const char* arrow : {"right_6", "left_5", "right_4", "left_3", "left_2"})
        game.Press("stage_2/" + std::string(arrow)).Wait(1.1f);
    game.Wait(3).Screenshot("twin_divers_3_sister").Press("stage_2/right_1").Wait(3).Settle();
    game.Screenshot("twin_divers_5_won");
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

TEST(TwinDivers, BeginAnewIfOneFallsDeeperThanTheOther) {
    MiniGame game("mg_twin_divers");
    const std::string start = game.Saved();
    const float top = game.Find("stage_1/twin_1").Position().y;
    game.Press("stage_1/left_5").Wait(1.1f);
    EXPECT_NE(game.Saved(), start);
    game.Press("stage_1/right_1").Wait(1.8f);
    game.Screenshot("twin_divers_4_apart");
    EXPECT_NE(game.Find("stage_1/twin_1").Position().y, game.Find("stage_1/twin_2").Position().y);
    game.Wait(3).Settle();
    EXPECT_EQ(game.Saved(), start) << "the rows are back, too";
    EXPECT_EQ(game.Find("stage_1/twin_1").Position().y, top);
    EXPECT_EQ(game.Find("stage_1/twin_2").Position().y, top);
}

TEST(TwinDivers, CantSlideARowWithoutBlocks) {
    const auto button = [](const char* name, const char* place) {
        return R"({ "name": ")" + std::string(name) + R"(", "at": [)" + place +
               R"(], "components": [ { "type": "UiRect", "_sizeDelta": [50, 50] }, { "type": "Image" }, { "type": "DirectionButton" } ] }, )";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgReleaseFirstStage", "_layout": ["...", "#.."], "_setRows": ["row_1", "row_2"], "_setAxes": ["diver"], "_axeColumns": [0],
          "_leftButtons": ["left_*"], "_rightButtons": ["right_*"] } ], "children": [ )" +
        button("left_1", "-300, 0") + button("right_1", "300, 0") + button("left_2", "-300, -60") +
        button("right_2", "300, -60") +
        R"({ "name": "row_1" }, { "name": "row_2" }, { "name": "diver", "at": [-60, 60] } ] } ])");
    const std::string start = game.Saved();
    game.Press("right_1").Wait(2.5f).Settle();
    EXPECT_EQ(game.Saved(), start);
    game.Press("right_2").Wait(3).Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}
