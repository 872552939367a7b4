#include "engine/ui/canvas_group.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(PeepShow, IsWonWhenTheSerpentIsWhole) {
    MiniGame game("mg_peep_show");
    game.Screenshot("peep_show_1_start").Press("window_1/next").Settle().Press("window_2/next").Settle();
    game.Press("window_3/back").Settle().Press("window_3/back").Settle();  // over the first one to the last
    game.Press("window_4/back").Settle().Press("window_4/back").Wait(0.1f).Screenshot("peep_show_2_changes").Settle();
    game.Restart().Press("window_5/next").Settle();  // over the last one to the first
    EXPECT_FALSE(game.IsWon());
    game.Press("window_6/next").Settle();
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("peep_show_3_won");
}

// Where they end is left as usual, though that is told for four.
TEST(PeepShow, MayHaveFewerWindowsThanUsual) {
    const std::string window = R"({ "IncrementClickZone": "next", "Variables": ["cat", "dog", "cat"] })";
    const std::string picture = R"("components": [ { "type": "UiRect" }, { "type": "CanvasGroup" } ] })";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "CanvasGroup" },
        { "type": "MG::Cctvcameras::MmgCctvcamerasStage", "startState": [0], "cellVariablesInfos": [ )" +
        window + R"( ] } ], "children": [ { "name": "cat", )" + picture + R"(, { "name": "dog", )" + picture +
        R"(, { "name": "next", "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": "PointerEventsHandler" } ] } ] } ])");
    EXPECT_EQ(game.Find("stage/cat").Need<CanvasGroup>().Alpha(), 1);  // which is there twice
    game.Press("game/stage/next").Settle().Wait(0.5f);
    EXPECT_TRUE(game.IsWon());
}
