#include "tests/minigames/listed_moves.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(CatIsland, IsWonByItsMoves) {
    PlayToTheWin(
        "cat_island",
        "sheet_1 sheet_4 turn_1 turn_1 turn_1 sheet_2 sheet_12 turn_2 sheet_3 sheet_6 turn_3 turn_3 sheet_1 sheet_9 "
        "turn_4 turn_4 sheet_5 sheet_8 turn_5 turn_5 sheet_3 sheet_7 turn_6 sheet_3 sheet_5 turn_8 turn_8 turn_8 "
        "sheet_1 sheet_10 turn_9 turn_9 sheet_1 sheet_11 turn_10 turn_10 turn_11 turn_11 turn_12 turn_12 turn_12");
}

// A target of 360 degrees is as good as none, and who has no slot stays away.
TEST(CatIsland, MayHaveSlotsThatArePressedThemselves) {
    const auto slot = [](const std::string& n, int x, const std::string& item, int target) {
        return R"({ "name": "slot_)" + n + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [150, 150] }, { "type": "Image" },
          { "type": "MG::Stash::MmgStashSlot", "_targetItem": "/game/stage/)" +
               item + R"(", "_targetRotation": )" + std::to_string(target) +
               R"(, "_rotateBtn": "turn", "_deltaRotation": 90, "_selectionAdd": "add" } ], "children": [
          { "name": "add", "active": false, "components": [ { "type": "UiRect", "_sizeDelta": [150, 150] }, { "type": "Image", "_isRaycastTarget": false } ] },
          { "name": "turn", "at": [50, -50], "components": [ { "type": "UiRect", "_sizeDelta": [40, 40] }, { "type": "Image" }, { "type": "Button" } ] } ] })";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [800, 600] }, { "type": "CanvasGroup" },
        { "type": "MG::Stash::MmgStashStage", "_canvasGroup": ".", "_items": ["tile_1", "tile_2", "tile_3"], "_slots": ["slot_1", "slot_2"] } ], "children": [ )" +
        slot("1", -100, "tile_2", 360) + ", " + slot("2", 100, "tile_1", 90) + R"(,
        { "name": "tile_1", "at": [-100, 0], "components": [ { "type": "UiRect", "_sizeDelta": [140, 140] }, { "type": "Image", "_isRaycastTarget": false } ] },
        { "name": "tile_2", "at": [100, 0], "angle": 270, "components": [ { "type": "UiRect", "_sizeDelta": [140, 140] }, { "type": "Image" } ] },
        { "name": "tile_3", "at": [300, 0], "components": [ { "type": "UiRect", "_sizeDelta": [140, 140] }, { "type": "Image" } ] } ] } ])");
    game.Press(Vec2{-100, 30}).Settle();
    EXPECT_TRUE(game.IsShown("slot_1/add"));
    game.Press(Vec2{100, 30}).Settle();
    game.Wait(1);
    EXPECT_FALSE(game.IsShown("slot_1/add"));
    EXPECT_FALSE(game.IsWon());
    game.Press("slot_1/turn").Settle().Press("slot_2/turn").Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

TEST(AnyCatIsland, HasPiecesAsLargeAsTheirSlots) {
    const auto slot = [](const std::string& name, float x, const std::string& scale, const std::string& target) {
        return With(
            R"("scale": )" + scale,
            Picture(name, {x, 0},
                    R"({ "type": "MmgStashSlot", "_selectionAdd": "light", "_targetItem": "../)" + target + "\" }",
                    Picture("light", {})));
    };
    SmallGame game(Stage(R"({ "type": "MmgStashStage", "_items": ["sun", "moon"], "_slots": ["near", "far"] })",
                         slot("near", -100, "1", "moon") + "," + slot("far", 100, "0.5", "sun") + "," +
                             Picture("sun", {}) + "," + Picture("moon", {})));
    game.Press("near").Settle().Press("far").Wait(1).Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_FLOAT_EQ(game.Find("sun").Scale().x, 0.5f);
    EXPECT_FLOAT_EQ(game.Find("moon").Scale().x, 1);
}

TEST(AnyCatIsland, HasPiecesThatStayBelowTheirButtons) {
    const std::string slot =
        R"({ "type": "MmgStashSlot", "_selectionAdd": "light", "_targetItem": "../sun", "_rotateBtn": "../turn", "_deltaRotation": 90 })";
    SmallGame game(Stage(R"({ "type": "MmgStashStage", "_items": ["sun"], "_slots": ["nest"] })",
                         Picture("nest", {}, slot, Picture("light", {})) + "," +
                             With(R"("angle": 270)", Picture("sun", {})) + "," +
                             With(R"("scale": 0.4)", Picture("turn", {20, 20}, R"({ "type": "Button" })"))));
    game.Press("nest").Wait(1).Press("turn").Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}
