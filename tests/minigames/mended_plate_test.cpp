#include "minigames/mended_plate/mended_plate.h"
#include "engine/ui/canvas_group.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

using MG::Aliveanddead::MgAliveanddeadTile;

namespace {

// Turns the middle as the shard wants it, and presses that.
void Mend(MiniGame& game, const std::string& shard) {
    const int wanted = game.Get<MgAliveanddeadTile>(shard).CenterWinAngle();
    const auto isThere = [&] {
        return std::abs(std::remainder(game.Find("mat/middle").LocalAngle() - static_cast<float>(wanted), 360.0f)) < 1;
    };
    for (int i = 0; i < 6 && !isThere(); ++i) game.Press("turn_left").Wait(0.4f);
    game.Press(shard).Settle();
}

}  // namespace

TEST(MendedPlate, IsMendedFromWithin) {
    MiniGame game("mg_mended_plate");
    game.Point({-600, -300}).Screenshot("mended_plate_1_start");
    const std::string start = game.Saved();
    game.Press("shard_0_1").Wait(0.25f).Screenshot("mended_plate_2_wrong").Settle();
    EXPECT_EQ(game.Saved(), start) << "its line doesn't run on";
    EXPECT_FALSE(game.PlaceToPress(game.Find("shard_1_1"))) << "another shard lies before it";

    for (const std::string shard : {"shard_0_1", "shard_0_4", "shard_0_6"}) Mend(game, shard);
    Mend(game, "shard_1_4");
    EXPECT_TRUE(game.PlaceToPress(game.Find("shard_1_4"))) << "the shard between isn't there yet";
    Mend(game, "shard_1_1");
    game.Screenshot("mended_plate_3_half").Restart();
    for (const std::string shard : {"shard_0_2", "shard_0_3", "shard_0_5"}) Mend(game, shard);
    for (const std::string shard : {"shard_1_2", "shard_1_3", "shard_1_4", "shard_1_5", "shard_1_6"}) Mend(game, shard);
    game.Screenshot("mended_plate_4_gold");
    EXPECT_TRUE(game.IsWon());
}

// Whatever a tile's picture is, one that lies behind another can't be pressed.
TEST(MendedPlate, MayHaveAnyPictures) {
    const auto tile = [](const std::string& number, const std::string& more) {
        return R"({ "name": "tile_)" + number + R"(", "at": [)" + number +
               R"(00, 0], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "RawImage" },
                   { "type": "Button", "OnClick": [ { "target": "..:MgAliveanddeadStage", "method": "OnTileClick", "argument": ".:MgAliveanddeadTile" } ] },
                   { "type": "MG::Aliveanddead::MgAliveanddeadTile")" +
               more + " } ] }";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "CanvasGroup" }, { "type": "MG::Aliveanddead::MgAliveanddeadStage", "_centerObject": "centre", "_tilesParent": ".",
            "_layers": [ { "DistanceToMove": 20, "Tiles": ["tile_1"] }, { "DistanceToMove": 20, "Tiles": ["tile_2"] } ] } ], "children": [ { "name": "centre" }, )" +
        tile("1", "") + ", " + tile("2", R"(, "_layerIndex": 1, "_correspondingTileFromPreviousLayer": "../tile_1")") +
        " ] } ]");
    EXPECT_FALSE(game.PlaceToPress(game.Find("tile_2")));
    game.Press("tile_1").Settle();
    EXPECT_FALSE(game.PlaceToPress(game.Find("tile_1"))) << "it lies";
    game.Press("tile_2").Settle();
    EXPECT_TRUE(game.IsWon());
}
