#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(LemonTea, IsMadeOnceCurrentComesThroughAllHandles) {
    MiniGame game("mg_lemon_tea");
    game.Screenshot("lemon_tea_1_start").Screenshot("lemon_tea_1_start_phone", 1707, 768);
    const auto slide = [&](const std::string& handle, const std::string& stop) {
        game.Drag(game.Find("handle_" + handle).Position(), game.Find("stop_" + handle + "_" + stop).Position());
        game.Settle().Wait(0.5f);
    };
    slide("1_1", "3");
    slide("1_2", "2");
    slide("2_1", "2");
    game.Restart().Screenshot("lemon_tea_2_half");
    slide("2_2", "2");
    slide("3_1", "2");
    EXPECT_FALSE(game.IsWon());
    slide("3_2", "3");
    game.Screenshot("lemon_tea_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

// One line of four rows: a fixed link leads from the first to the third on the right, a handle whose first stop lies at
// the second row from there to the last on the left. The current comes out on the right only there.
TEST(Generator, FollowsLinksWithinALineToTheOtherSide) {
    const auto row = [](int number) {
        return R"({ "name": "lamp_)" + std::to_string(number) + R"(", "prefab": "minigames/tea_lamp", "at": [0, )" +
               std::to_string(200 - 100 * number) + "] }";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Fixinggenerator::MgFixinggeneratorStage", "_beginNum": 0, "_endNum": 3, "_rowsCount": 4, "_skipPosition": [1],
          "_dragables": [ { "isRightSide": false, "Relation": [0, 1], "LineNum": 0, "Positions": ["stop_1", "stop_2"], "Dragable": "lever", "DefaultPosition": 0, "Offset": 1 } ],
          "_connections": [ { "isRightSide": true, "LineNums": [0, 0], "Relation": [2, 0] } ], "_lightColumns": [ [ ["lamp_*"] ] ] } ], "children": [ )" +
        row(0) + ", " + row(1) + ", " + row(2) + ", " + row(3) + R"(,
        { "name": "stop_1", "at": [-200, 50] }, { "name": "stop_2", "at": [-200, -50] },
        { "name": "lever", "at": [-200, 50], "components": [ { "type": "UiRect", "_sizeDelta": [60, 100] }, { "type": "Image" }, { "type": "MG::Fixinggenerator::MgFixinggeneratorDragable" } ] }
    ] } ])");
    EXPECT_FALSE(game.IsWon());
    game.Drag(game.Find("lever").Position(), game.Find("stop_2").Position()).Settle().Wait(1);
    EXPECT_TRUE(game.IsWon());
}
