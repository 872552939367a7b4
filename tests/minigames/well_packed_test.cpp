#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(WellPacked, IsWonWhenEverythingLiesBelowWhatItNeeds) {
    MiniGame game("mg_well_packed");
    game.Screenshot("well_packed_1_start");
    game.Press("drawer_bone").Press("drawer_match").Settle();
    EXPECT_TRUE(game.IsShown("drawer_match/latch"));
    EXPECT_FALSE(game.PlaceToPress(game.Find("drawer_match"))) << "what lies right stays there";
    EXPECT_FALSE(game.IsShown("drawer_bone/latch"));

    game.Drag("drawer_pot_of_food", "drawer_glasses").Settle().Restart();
    EXPECT_TRUE(game.IsShown("drawer_pot_of_food/latch"));
    game.Screenshot("well_packed_2_half");
    game.Drag("drawer_candle", "drawer_glasses").Settle().Press("drawer_pick").Press("drawer_glasses").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Drag("drawer_world_map", "drawer_bone").Wait(2).Screenshot("well_packed_3_closed").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Screenshot("well_packed_4_day");
    const std::vector<std::string> day{"alarm_clock", "soap",   "croissant", "toolbox",
                                       "sandwich",    "candle", "teddy_bear"};
    for (std::size_t i = 0; i < day.size(); ++i) {
        SceneObject* found = nullptr;  // wherever it lies
        for (SceneObject* on : game.Find("stage_2/places").Children())
            for (SceneObject* there : on->Children())
                if (there->Name() == "drawer_" + day[i]) found = there;
        ASSERT_TRUE(found);
        SceneObject& drawer = *found;
        const Vec2 place = game.Find("stage_2/places/place_" + std::to_string(i + 1)).Position();
        if ((Vec2(drawer.Position()) - place).Length() > 1) game.Drag(drawer.Position(), place).Settle();
    }
    EXPECT_TRUE(game.IsWon());
}
