#include "core/player_info.h"
#include "tests/driver/give.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

TEST(LightLevers, LeadTheLightUpAsTheyGoUp) {
    Play game("rm_lighthouse");
    game.HearOut();
    Give(game, "inv_lens");
    game.Drag("items/inv_lens_slot", "use_lens_lamp").Wait(4).HearOut().Press("into_light_levers").Settle().Wait(1);
    game.Screenshot("light_levers_1");
    for (const auto& [lever, beam] : {std::pair("lever_1", "light_1/beam"), std::pair("lever_2", "turns/beam")}) {
        const auto grip = [&, way = std::string(lever) + "/way/grip"] { return Vec2(game.Find(way).Position()); };
        const auto height = [&, light = beam] { return game.Find(light).Position().y; };
        const float middle = game.Find(lever).Position().y + 10;
        game.Drag(grip(), {grip().x, middle - 90}).Wait(0.3f);
        const float low = height();
        game.Drag(grip(), {grip().x, middle + 90}).Wait(0.3f);
        EXPECT_GT(height(), low + 50) << lever;
        game.Drag(grip(), Vec2(game.Find(std::string(lever) + "/there").Position())).Wait(0.5f);
    }
    game.Screenshot("light_levers_2").Screenshot("light_levers_2_phone", 1600, 720);
    EXPECT_TRUE(game.IsShown("light_2/lit_chart"));
}

// The light used to find the chart by itself.
TEST(LightLevers, AreSetInOldSaves) {
    Play game("rm_lighthouse");
    game.HearOut();
    PlayerInfo::Instance->SetEventDone("use_lens");
    game.Restart().HearOut();
    EXPECT_FALSE(game.Find("use_lens_lamp").IsActive());
    EXPECT_FALSE(game.Find("into_light_levers").IsActive());
    game.Press("into_chart").Settle();
}
