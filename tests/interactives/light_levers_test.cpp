#include "core/player_info.h"
#include "tests/driver/give.h"
#include "tests/driver/play.h"
#include "tests/interactives/small_puzzle.h"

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

TEST(AnyLightLevers, SnapThoughTheirSlidersLieBelowThem) {
    const std::string slider = R"({ "name": "slider", "components": [ { "type": "UiRect", "_sizeDelta": [200, 40] },
        { "type": "Image" }, { "type": "Slider", "_handle": "handle" } ], "children": [
            { "name": "handle", "components": [ { "type": "UiRect", "_sizeDelta": [40, 40] }, { "type": "Image" } ] } ] })";
    const std::string lever = R"(, { "type": "InteractiveMoveSlidersSlider", "_slider": "slider", "_winValue": 0.5 })";
    SmallPuzzle game(R"({ "type": "InteractiveMoveSliders", "_sliders": ["lever"], "_movableItems": [] })",
                     Patch("lever", {}, lever, slider));
    game.Drag(Vec2(game.Find("lever/slider/handle").Position()), Vec2(-50, 0)).Settle();
    EXPECT_EQ(game.Saved(), R"({"Values":[0.25]})");
    game.Drag(Vec2(game.Find("lever/slider/handle").Position()), Vec2(6, 0)).Settle();
    EXPECT_TRUE(game.IsWon());
}
