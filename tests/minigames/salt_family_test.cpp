#include "engine/ui/image.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <utility>

TEST(SaltFamily, GrowsUntilNobodyHasAHandLeftOver) {
    MiniGame game("mg_salt_family");
    game.Screenshot("salt_family_1_start").Screenshot("salt_family_1_start_phone", 1707, 768);
    const std::string start = game.Saved();
    game.Drag("cell_8_1", "cell_6_1").Settle();
    EXPECT_EQ(game.Saved(), start) << "somebody sits there";

    const std::pair<const char*, const char*> moves[] = {
        {"cell_4_0", "cell_5_0"}, {"cell_6_0", "cell_3_1"}, {"cell_3_0", "cell_6_0"}, {"cell_0_1", "cell_3_0"},
        {"cell_4_1", "cell_0_1"}, {"cell_8_1", "cell_4_1"}, {"cell_1_1", "cell_8_1"}, {"cell_5_1", "cell_4_0"},
        {"cell_2_2", "cell_5_1"}, {"cell_4_0", "cell_2_2"}};
    for (const auto& [from, to] : moves) {
        EXPECT_FALSE(game.IsWon());
        if (from == moves[3].first) game.Restart();
        game.Drag(from, to).Settle();
    }
    game.Screenshot("salt_family_2_won");
    EXPECT_TRUE(game.IsWon());
}

TEST(SaltFamily, WhoHasOnlyPressedAGrainCanDragAnotherOne) {
    MiniGame game("mg_salt_family");
    game.Press("cell_8_1").Wait(0.5f).Drag("cell_4_0", "cell_5_0").Settle().Wait(1).Settle();
    const std::string dragged = game.Saved();
    game.Reset().Drag("cell_4_0", "cell_5_0").Settle();
    EXPECT_EQ(game.Saved(), dragged);
}

// Pictures may lie below their cells and arms.
TEST(SaltFamily, IsSeenWhereverItsPicturesLie) {
    const auto picture = [](const std::string& name) {
        return R"({ "name": ")" + name + R"(", "components": [ { "type": "UiRect" }, { "type": "Image" } ] })";
    };
    const auto cell = [&](const std::string& name, int x) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) + R"(, 0], "components": [
            { "type": "UiRect" }, { "type": "EmptyGraphic" }, { "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true },
            { "type": "MG::MgHexagons::HexagonElementController", "_sprite": "grain", "_connectionControllers": ["arm"] } ], "children": [ )" +
               picture("grain") +
               R"(, { "name": "arm", "components": [ { "type": "MG::MgHexagons::HexagonConnectController", "_sprite": "hand" } ], "children": [ )" +
               picture("hand") + " ] } ] }";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "CanvasGroup" }, { "type": "MG::MgHexagons::MgHexagons",
        "_startPosition": [1, 0, 0, 1], "_winPosition": [1, 1, 0, 0],
        "_map": [ { "Cells": ["full"] }, { "Cells": ["empty"] }, { "Cells": ["free"] }, { "Cells": ["far"] } ] } ], "children": [ )" +
        cell("full", -300) + "," + cell("empty", -100) + "," + cell("free", 100) + "," + cell("far", 300) + " ] } ]");
    const auto alphaOf = [&](const char* name) { return game.Get<Image>(name).GetColor().a; };
    EXPECT_EQ(alphaOf("full/grain"), 1);
    EXPECT_EQ(alphaOf("full/arm/hand"), 1);
    EXPECT_EQ(alphaOf("empty/grain"), 0);
    EXPECT_EQ(alphaOf("empty/arm/hand"), 0);
    game.Drag("far", "empty").Wait(2);
    EXPECT_TRUE(game.IsWon()) << "with one arm each, nobody has to say which ones meet";
}
