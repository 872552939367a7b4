#include "engine/objects/scene_object.h"
#include "kits/places.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(BatMap, IsWonWhenEveryRoomIsInItsPlace) {
    MiniGame game("mg_bat_map");
    EXPECT_NEAR(game.Find("parlour").Angle(), 0, 0.1f) << "the bat's rooms stand on their heads among the mouse's";
    for (const int pin : {1, 2, 3, 6, 8, 7, 6, 5}) {
        EXPECT_FALSE(game.IsWon());
        game.Press("pin_" + std::to_string(pin)).Settle();
    }
    EXPECT_NEAR(game.Find("parlour").Angle(), 180, 0.1f);
    game.Wait(1).Screenshot("bat_map_won").Wait(3);
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyBatMap, KeepsItsRimOverPiecesThatHaveBeenTurned) {
    const std::string kind = R"({ "type": "MG::MmgNewassignment::)";
    SmallGame game(Stage(
        kind + R"(MmgNewassignment", "_tiles": [
                  { "RightPosition": 1, "Sprite": "map/one" }, { "RightPosition": 0, "Sprite": "map/two" },
                  { "RightPosition": 2, "Sprite": "map/three" } ],
                  "_startTilesIndexes": [1, 0, 2], "_swapObjects": ["pin"], "_tileParentObject": "map" })",
        Thing("map", {}, "",
              Picture("one", {-100, 0}) + "," + Picture("two", {}) + "," + Picture("three", {100, 0}) + "," +
                  Picture("rim", {})) +
            "," +
            Picture("pin", {200, 0},
                    kind + R"(SwapObject", "_topCellIndex": 1, "_bottomCellIndex": 2, "_up": "a", "_down": "b" })",
                    R"({ "name": "a" }, { "name": "b" })")));
    game.Press("pin").Settle();
    EXPECT_EQ(game.Find("map/two").LocalPosition().x, 100);
    EXPECT_TRUE(IsOver(game.Find("map/rim"), game.Find("map/two")));
}
