#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(WellPacked, IsWonWhenEverythingLiesBelowWhatItNeeds) {
    MiniGame game("mg_well_packed");
    game.Screenshot("well_packed_1_start");
    game.Press("stage_1/drawers/drawer_bone").Press("stage_1/drawers/drawer_match").Settle();
    EXPECT_TRUE(game.IsShown("stage_1/drawers/drawer_match/latch"));
    EXPECT_FALSE(game.PlaceToPress(game.Find("stage_1/drawers/drawer_match"))) << "what lies right stays there";
    EXPECT_FALSE(game.IsShown("stage_1/drawers/drawer_bone/latch"));

    game.Drag("stage_1/drawers/drawer_pot_of_food", "stage_1/drawers/drawer_glasses").Settle().Restart();
    EXPECT_TRUE(game.IsShown("stage_1/drawers/drawer_pot_of_food/latch"));
    game.Screenshot("well_packed_2_half");
    game.Drag("stage_1/drawers/drawer_candle", "stage_1/drawers/drawer_glasses")
        .Settle()
        .Press("stage_1/drawers/drawer_pick")
        .Press("stage_1/drawers/drawer_glasses")
        .Settle();
    EXPECT_FALSE(game.IsWon());
    game.Drag("stage_1/drawers/drawer_world_map", "stage_1/drawers/drawer_bone")
        .Wait(2)
        .Screenshot("well_packed_3_closed")
        .Settle();
    EXPECT_FALSE(game.IsWon());
    game.Screenshot("well_packed_4_day");
    const std::vector<std::string> day{"alarm_clock", "soap", "croissant", "coat", "sandwich", "candle", "teddy_bear"};
    for (std::size_t i = 0; i < day.size(); ++i) {
        SceneObject& drawer = game.Find("stage_2/drawers/drawer_" + day[i]);
        const Vec2 place = game.Find("stage_2/places/place_" + std::to_string(i + 1)).Position();
        if ((Vec2(drawer.Position()) - place).Length() > 1) game.Drag(drawer.Position(), place).Settle();
    }
    EXPECT_TRUE(game.IsWon());
}
