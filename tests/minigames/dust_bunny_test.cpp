#include "engine/ui/canvas_group.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void Go(MiniGame& game, int column, int row) {
    game.Press("cell_" + std::to_string(column) + "_" + std::to_string(row)).Settle();
}

}  // namespace

TEST(DustBunny, ComesUnderTheWardrobe) {
    MiniGame game("mg_dust_bunny");
    game.Screenshot("dust_bunny_1_start");
    const std::vector<std::pair<int, int>> way = {{0, 1}, {0, 2}, {1, 2},  {2, 2},  {2, 3}, {2, 2},
                                                  {3, 2}, {4, 2}, {5, 2},  {6, 2},  {7, 2}, {8, 2},
                                                  {8, 3}, {9, 3}, {10, 3}, {10, 4}, {10, 5}};
    for (std::size_t i = 0; i < way.size(); ++i) {
        EXPECT_FALSE(game.IsWon());
        Go(game, way[i].first, way[i].second);
        if (i == 8) game.Screenshot("dust_bunny_2_half").Restart();
    }
    game.Wait(0.5f).Screenshot("dust_bunny_3_home");
    EXPECT_EQ(game.Find("cell_9_5/mark").Get<CanvasGroup>()->Alpha(), 0) << "it has arrived";
    game.Wait(1.5f).Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(DustBunny, IsSweptAway) {
    MiniGame game("mg_dust_bunny");
    const std::string start = game.Saved();
    Go(game, 0, 1);
    EXPECT_NE(game.Saved(), start);
    game.Press("cell_1_1").Wait(0.4f).Screenshot("dust_bunny_4_swept", 1600, 720).Wait(2).Settle();
    EXPECT_EQ(game.Saved(), start);
}

// They lie about in the scene. The token's areas reach two cells far, and the one hammer sweeps the second cell first.
TEST(Hammers, LetTheTokenGoWhereItsAreasReach) {
    std::string tiles;
    for (int i = 0; i < 6; ++i)
        tiles += R"({ "name": "tile_)" + std::to_string(i) + R"(", "at": [)" + std::to_string(100 * i - 250) +
                 R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [90, 90] }, { "type": "Image" },
                     { "type": "BoxCollider2D", "_size": [80, 80] }, { "type": "MG::MgChest::CellController" } ], "children": [
                     { "name": "mark", "components": [ { "type": "UiRect" }, { "type": "Image" } ] } ] },)";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::MgChest::MgChestStage", "cells": ["tile_*"], "finalCell": "tile_5", "canvasGroup": ".",
          "hammers": ["hammer"], "player": "token" } ], "children": [)" +
        tiles + R"(
        { "name": "hammer", "components": [ { "type": "MG::MgChest::HammerController", "bladesGO": "blades", "cells": ["../tile_0", "../tile_0", "../tile_1", "../tile_0"] } ],
            "children": [ { "name": "blades" } ] },
        { "name": "token", "at": [-250, 0], "components": [ { "type": "MG::MgChest::PlayerController", "killedImage": "killed" } ], "children": [
            { "name": "killed", "active": false },
            { "name": "far", "at": [200, 0], "components": [ { "type": "BoxCollider2D", "_size": [20, 20] }, { "type": "MG::MgChest::MovePointController" } ] },
            { "name": "near", "at": [100, 0], "components": [ { "type": "BoxCollider2D", "_size": [20, 20] }, { "type": "MG::MgChest::MovePointController" } ] } ] }
    ] } ])");
    const auto stepOnto = [&](int cell) {
        game.Press("tile_" + std::to_string(cell)).Settle().Wait(1.5f).Settle();
        return game.Find("token").LocalPosition().x;
    };
    EXPECT_FALSE(game.PlaceToPress(game.Find("tile_3"))) << "too far";
    EXPECT_EQ(stepOnto(1), -250) << "the hammer is there";
    EXPECT_EQ(stepOnto(2), -50);
    EXPECT_EQ(stepOnto(4), 150);
    game.Press("tile_5").Settle().Wait(1);
    EXPECT_TRUE(game.IsWon());
    EXPECT_EQ(game.Get<CanvasGroup>("stage").Alpha(), 0) << "the next stage may lie at the same place";
}

TEST(AnyDustBunny, CanBeWonInAPlainScene) {
    const auto cell = [](const std::string& name, float x) {
        return Cutout(name, {x, 0}, R"({ "type": "MG::MgChest::CellController" })") + ",";
    };
    SmallGame game(Stage(
        R"({ "type": "MG::MgChest::MgChestStage", "cells": ["cell_*"], "finalCell": "cell_3", "player": "mouse" })",
        cell("cell_1", 0) + cell("cell_2", 100) + cell("cell_3", 200) +
            Thing("mouse", {}, R"({ "type": "MG::MgChest::PlayerController" })",
                  Thing("whiskers", {100, 0}, R"({ "type": "BoxCollider2D", "_size": [10, 10], "_isTrigger": true },
                                                   { "type": "MG::MgChest::MovePointController" })"))));
    game.WinBy({"cell_2", "cell_3"});
}

TEST(AnyDustBunny, HasLightsThatMayWaitSwitchedOff) {
    const std::string kind = R"({ "type": "MG::MgChest::)";
    const auto cell = [&](const std::string& name, float x) {
        return Picture(name, {x, 0}, Area + "," + kind + R"(CellController" })", Off(Picture("light", {})));
    };
    SmallGame game(Stage(kind + R"(MgChestStage", "cells": ["cell_*"], "finalCell": "cell_3", "player": "mouse" })",
                         cell("cell_1", -100) + "," + cell("cell_2", 0) + "," + cell("cell_3", 100) + "," +
                             Thing("mouse", {-100, 0}, "",
                                   Off(Thing("step", {100, 0}, Area + "," + kind + R"(MovePointController" })")))));
    game.Wait(0.5f);
    EXPECT_TRUE(game.IsShown("cell_2/light"));
    EXPECT_FALSE(game.IsShown("cell_3/light")) << "one step is too short";
}
