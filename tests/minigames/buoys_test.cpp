#include "engine/ui/ui_rect.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Buoys, AreLitWhenEachHasItsNumber) {
    MiniGame game("mg_buoys");
    std::string bay = "bay_1";
    const auto buoy = [&](int number) { return bay + "/buoy_" + std::to_string(number); };
    const auto join = [&](const std::vector<std::pair<int, int>>& buoys) {
        for (const auto& [a, b] : buoys) game.Press(buoy(a)).Press(buoy(b)).Settle();
    };
    const auto cut = [&](int a, int b) {
        const Vec2 from = game.Find(buoy(a)).Position(), to = game.Find(buoy(b)).Position();
        game.Press(from + (to - from) * 0.4f).Settle();
    };
    const auto isShown = [&](int number, const char* what) { return game.IsShown(buoy(number) + "/" + what); };

    game.Screenshot("buoys_1_start");
    join({{4, 3}, {2, 1}, {2, 4}, {2, 5}, {4, 1}, {4, 1}});
    EXPECT_TRUE(game.IsShown(buoy(4) + "/add")) << "they are joined already, and the first one stays picked";
    game.Press(buoy(4)).Settle().Drag(buoy(4), buoy(5)).Settle();
    EXPECT_TRUE(isShown(4, "overcup")) << "a cable can be drawn, too";
    game.Press(buoy(4)).Settle();
    EXPECT_FALSE(isShown(4, "add")) << "it takes no more";
    game.Screenshot("buoys_2_bay");

    cut(4, 3);
    EXPECT_FALSE(isShown(4, "overcup"));
    EXPECT_TRUE(isShown(4, "right"));
    game.Restart();
    EXPECT_TRUE(isShown(4, "right"));
    join({{2, 3}});
    EXPECT_EQ(game.Manager().State().CurrentStageIndex, 1);

    bay = "bay_2";
    join({{2, 1}, {2, 3}, {2, 4}, {2, 5}, {2, 6}, {2, 7}, {6, 1}, {6, 4}, {6, 5}, {6, 7}, {4, 1}});
    game.Screenshot("buoys_3_half");
    join({{4, 5}});
    game.Screenshot("buoys_4_won");
    EXPECT_TRUE(game.IsWon());
}

TEST(Buoys, AreJoinedByWhoeverBeginsTooEarly) {
    for (const int rest : {40, 6}) {
        MiniGame game("mg_buoys");
        const std::string start = game.Saved();
        const Vec2 from = game.Find("bay_1/buoy_4").Position(), to = game.Find("bay_1/buoy_3").Position();
        game.Point(from);
        game.Reopen().Frames(2).Hold().Frames(rest);
        for (const float way : {0.2f, 0.4f, 0.6f, 0.8f, 1.0f}) game.Point(Lerp(from, to, way));
        game.Release().Wait(1).Settle();
        EXPECT_NE(game.Saved(), start) << rest;
    }
}

TEST(PowerLines, AreAsLongAsTheWayHoweverTheyAreDrawn) {
    const auto cell = [](const std::string& name, int x) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) + R"(, 0], "components": [
            { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" },
            { "type": "MgLightPowerCell", "_maxLineCount": 1, "_add": "add", "_right": "right", "_overcup": "overcup" }
        ], "children": [ { "name": "add" }, { "name": "right" }, { "name": "overcup" } ] })";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgLightPowerStage", "_cells": ["one", "two"], "_lines": ["line"] } ], "children": [
        { "name": "line", "components": [ { "type": "UiRect", "_sizeDelta": [10, 40], "_pivot": [0.5, 0] }, { "type": "Image" },
            { "type": "MgLightPowerLine" } ] }, )" +
        cell("one", -200) + ", " + cell("two", 200) + " ] } ]");
    game.Press("stage/one").Press("stage/two").Settle();
    const Box line = game.Get<UiRect>("stage/line").WorldBox();
    EXPECT_NEAR(line.min.x, -200, 0.1f);
    EXPECT_NEAR(line.max.x, 200, 0.1f);
    EXPECT_NEAR(line.max.y - line.min.y, 10, 0.1f);
    EXPECT_TRUE(game.IsWon());
}

// Buoys that show nothing of their lines.
TEST(AnyBuoys, CanBeWonInAPlainScene) {
    const std::string buoy = R"({ "type": "MgLightPowerCell", "_maxLineCount": 1 })";
    SmallGame game(Stage(R"({ "type": "MgLightPowerStage", "_cells": ["buoy_*"], "_lines": ["line"] })",
                         Picture("buoy_1", {-100, 0}, buoy) + "," + Picture("buoy_2", {100, 0}, buoy) + "," +
                             Picture("line", {}, R"({ "type": "MgLightPowerLine" })")));
    game.WinBy({"buoy_1", "buoy_2"});
}

TEST(AnyBuoys, HaveLinesThatLeaveThePressesToThem) {
    const auto buoy = [](const std::string& name, Vec2 at) {
        return Picture(name, at, R"({ "type": "MgLightPowerCell", "_maxLineCount": 2 })");
    };
    const std::string line = R"({ "type": "MgLightPowerLine" })";
    SmallGame game(Stage(R"({ "type": "MgLightPowerStage", "_cells": ["buoy_*"], "_lines": ["line_*"] })",
                         buoy("buoy_1", {-100, 0}) + "," + buoy("buoy_2", {100, 0}) + "," + buoy("buoy_3", {0, 200}) +
                             "," + Picture("line_1", {}, line) + "," + Picture("line_2", {}, line) + "," +
                             Picture("line_3", {}, line)));
    for (const char* buoy : {"buoy_1", "buoy_2", "buoy_2", "buoy_3", "buoy_3", "buoy_1"}) game.Press(buoy).Wait(0.4f);
    game.Wait(1);
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyBuoys, TakeNoMoreOnceTheyHaveTooMany) {
    const auto buoy = [](const std::string& name, Vec2 at) {
        return Picture(name, at, R"({ "type": "MgLightPowerCell", "_maxLineCount": 1 })");
    };
    const std::string line = R"({ "type": "MgLightPowerLine" })";
    SmallGame game(Stage(R"({ "type": "MgLightPowerStage", "_cells": ["buoy_*"], "_lines": ["line_*"] })",
                         buoy("buoy_1", {}) + "," + buoy("buoy_2", {300, 0}) + "," + buoy("buoy_3", {0, 200}) + "," +
                             buoy("buoy_4", {-300, 0}) + "," + Picture("line_1", {}, line) + "," +
                             Picture("line_2", {}, line) + "," + Picture("line_3", {}, line)));
    for (const char* other : {"buoy_2", "buoy_3", "buoy_4"}) game.Drag("buoy_1", other).Settle();
    EXPECT_TRUE(game.IsShown("line_2")) << "one is too many";
    EXPECT_FALSE(game.IsShown("line_3"));
}
