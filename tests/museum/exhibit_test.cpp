#include "museum/exhibit.h"
#include "core/scene_transition.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

TEST(Exhibits, WakeWhenTheirGameIsWonAndStayAwake) {
    Play game("rm_crooked_gallery");
    const auto isIn = [](const std::string& scene) {
        return SceneTransition::CurrentSceneName() == scene && !SceneTransition::IsLoadingInProgress();
    };
    game.HearOut().Screenshot("exhibit_1_asleep").Press("gmg_wind_vanes").Until("the game opens", [&] {
        return isIn("mg_wind_vanes");
    });
    game.Settle();
    for (const auto& [first, second] :
         {std::pair{1, 11}, {2, 12}, {3, 11}, {4, 12}, {5, 10}, {6, 12}, {7, 10}, {8, 11}, {9, 10}})
        game.Press("vane_" + std::to_string(first)).Press("vane_" + std::to_string(second)).Settle();
    game.Until("the player is led back", [&] { return isIn("rm_crooked_gallery"); });
    EXPECT_FALSE(game.Get<Exhibit>("gmg_wind_vanes").IsAwake()) << "not before it can be seen";
    game.Wait(1).Screenshot("exhibit_2_wakes").HearOut();
    EXPECT_TRUE(game.Get<Exhibit>("gmg_wind_vanes").IsAwake());
    game.Restart().Wait(1).Screenshot("exhibit_3_awake");
    EXPECT_TRUE(game.Get<Exhibit>("gmg_wind_vanes").IsAwake());
    game.Press("gmg_wind_vanes").Wait(1).Screenshot("exhibit_4_look");
    EXPECT_TRUE(isIn("rm_crooked_gallery"));
}
