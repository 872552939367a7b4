#include "minigames/moths/moths.h"
#include "engine/ui/canvas_group.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void Go(MiniGame& game, int column, int row) {
    game.Press("cell_" + std::to_string(column) + "_" + std::to_string(row)).Settle();
}

}  // namespace

TEST(Moths, FlyAfterTheLightAndIntoTheWater) {
    MiniGame game("mg_moths");
    game.Screenshot("moths_1_start");
    Go(game, 3, 1);
    game.Screenshot("moths_2_awake");
    EXPECT_FALSE(game.IsShown("moth_1")) << "it flew the straight way";
    Go(game, 1, 3);
    game.Restart();
    Go(game, 3, 5);
    game.Screenshot("moths_3_umbrella", 1600, 720);
    Go(game, 4, 4);
    Go(game, 4, 2);
    Go(game, 3, 1);
    EXPECT_FALSE(game.IsShown("moth_3"));
    Go(game, 4, 4);
    Go(game, 7, 4);
    game.Wait(0.3f).Screenshot("moths_4_dry");
    Go(game, 8, 4);
    EXPECT_FALSE(game.IsWon());
    Go(game, 11, 4);
    game.Wait(2.2f).Screenshot("moths_5_home").Screenshot("moths_5_home_phone", 1600, 720);
    for (const std::string moth : {"moth_1", "moth_2", "moth_3"}) EXPECT_TRUE(game.IsShown(moth)) << "all have come";
    game.Wait(1).Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Moths, PutTheCandleOut) {
    MiniGame game("mg_moths");
    const std::string start = game.Saved();
    Go(game, 3, 1);
    const std::string awake = game.Saved();
    EXPECT_NE(awake, start);
    game.Press("cell_4_1").Wait(1.5f).Screenshot("moths_6_out").Wait(1).Settle();
    EXPECT_EQ(game.Saved(), start) << "that was water";
    EXPECT_FALSE(game.PlaceToPress(game.Find("cell_8_4"))) << "nobody sees so far";
}

TEST(Moths, MayStillFlyWhenTheNextStoneIsPressed) {
    MiniGame game("mg_moths");
    game.Press("cell_3_1").Wait(1.05f);
    game.Press("cell_4_2").Wait(1).Settle();
    EXPECT_EQ(SavedState<MG::Pursuit2::State>(game).CharacterPosition, (MG::Pursuit2::Position{4, 2}));
}

TEST(Moths, FollowTheCandleIntoTheLantern) {
    MiniGame game("mg_moths");
    const std::string start = game.Saved();
    auto chased = SavedState<MG::Pursuit2::State>(game);
    chased.IsEventDone = chased.IsItemGetted = {true};
    chased.CharacterPosition = {10, 4};
    chased.EnemiesPosition[0] = {9, 4};
    chased.IsEnemyActive[0] = true;
    LoadState(game, chased);
    EXPECT_GT(game.Find("cell_11_4/danger").Get<CanvasGroup>()->Alpha(), 0);
    game.Press("cell_11_4").Settle().Wait(1).Settle();
    EXPECT_FALSE(game.IsWon());
    EXPECT_EQ(game.Saved(), start);
}

TEST(Moths, FlyToTheirStoneWhileTheMapScrolls) {
    SmallGame game(R"([
        { "name": "long_map", "components": [ { "type": "MgPursuitMapController" } ], "children": [
          { "name": "board", "components": [ { "type": "MgPursuitBoard", "_layout": ["......m"],
            "_patterns": { ".": "../cell", "m": "../cell" } } ] },
          { "name": "cell", "active": false, "components": [ { "type": "UiRect", "_sizeDelta": [60, 60] },
            { "type": "Image" }, { "type": "MgPursuitActiveTile", "_darkTile": "dark" } ],
            "children": [ { "name": "dark", "components": [ { "type": "CanvasGroup" } ] } ] },
          { "name": "moth", "components": [ { "type": "CanvasGroup" }, { "type": "MgPursuitEnemy" } ] },
          { "name": "candle", "components": [ { "type": "CanvasGroup" } ] } ] },
        { "name": "stage", "components": [ { "type": "MG::Pursuit2::MgPursuitStage", "_board": "../long_map/board",
          "_mapController": "../long_map", "_enemies": ["../long_map/moth"], "_character": "../long_map/candle",
          "_defaultPosition": [1, 0], "_winPosition": [0, 0] } ] } ])");
    game.Press("cell_4_0").Wait(2);
    EXPECT_LT(game.Find("long_map").Position().x, 0);
    EXPECT_EQ(Vec2(game.Find("moth").Position()), Vec2(game.Find("candle").Position()));
}

// The board is a table that waits switched off, and nobody hunts there.
TEST(AnyMoths, CanBeWonInAPlainScene) {
    const std::string kind = R"({ "type": "MG::Pursuit2::MgPursuit)";
    SmallGame game(
        Stage(kind + R"(Stage", "_board": "floor", "_character": "candle", "_defaultPosition": { "X": 0, "Y": 0 },
                        "_winPosition": { "X": 3, "Y": 1 } })",
              Off(Thing("floor", {}, kind + R"(Board", "CustomCellDrawing": [ [0, 0], [0, 1], [0, 0], [1, 0] ],
                                           "_patterns": { ".": "../stone", "#": "../wall" } })")) +
                  "," +
                  Picture("stone", {}, kind + R"(ActiveTile", "_darkTile": "dark" })",
                          Thing("dark", {}, R"({ "type": "CanvasGroup" })")) +
                  "," +
                  Picture("wall", {}, kind + R"(Tile", "_darkTile": "dark" })",
                          Thing("dark", {}, R"({ "type": "CanvasGroup" })")) +
                  "," + Thing("candle", {}, R"({ "type": "CanvasGroup" })")));
    game.WinBy({"stone_2_0", "stone_3_1"});
}

// Its floor tells only how far its stones are apart, and each hunter is one picture.
TEST(AnyMoths, FlyOverHexagonsAndSleepInTheDark) {
    const std::string kind = R"({ "type": "MG::Pursuit2::MgPursuit)";
    const auto hunter = [&](const std::string& name) {
        return Picture(name, {}, R"({ "type": "CanvasGroup" }, )" + kind + R"(Enemy" })");
    };
    SmallGame game(Stage(
        kind + R"(Stage", "_board": "floor", "_character": "candle", "_enemies": ["near", "far"],
                  "_defaultPosition": { "X": 0, "Y": 0 }, "_winPosition": { "X": 1, "Y": 0 } })",
        Thing("floor", {}, kind + R"(Board", "CustomCellDrawing": [ [0], [0], [3], [0], [0], [0], [3] ],
                                  "_offsetX": 80, "_offsetY": 100, "_patterns": { ".": "../stone", "m": "../stone" } })") +
            "," +
            Picture("stone", {}, kind + R"(ActiveTile", "_darkTile": "dark" })",
                    Thing("dark", {}, R"({ "type": "CanvasGroup" })")) +
            "," + hunter("near") + "," + hunter("far") + "," + Thing("candle", {}, R"({ "type": "CanvasGroup" })")));
    EXPECT_EQ(game.Find("stone_0_0").Position().y - game.Find("stone_1_0").Position().y, 50);
    EXPECT_EQ(game.Find("stone_0_0").Position().y, game.Find("stone_2_0").Position().y);
    EXPECT_EQ(game.Find("near").Need<CanvasGroup>().Alpha(), 1);
    EXPECT_EQ(game.Find("far").Need<CanvasGroup>().Alpha(), 0);
}
