#include "engine/ui/canvas_group.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Sleepyheads, GetUpOneAfterTheOther) {
    MiniGame game("mg_sleepyheads");
    const auto press = [&](const std::string& lens, int times) {
        for (int i = 0; i < times; ++i) game.Press(lens).Wait(0.1f);
        game.Wait(0.9f);
    };
    game.Wait(0.3f).Screenshot("sleepyheads_1_start");
    EXPECT_TRUE(game.IsShown("flower_3/asleep/yawn"));
    press("lens_a", 1);
    EXPECT_TRUE(game.IsShown("flower_3/asleep/yawn")) << "the other one wanted five more minutes";
    press("lens_a", 2);
    press("lens_b", 3);
    EXPECT_TRUE(game.IsShown("flower_2/asleep/yawn"));
    press("lens_a", 2);
    press("lens_a", 2);
    game.Screenshot("sleepyheads_2_half").Restart();
    EXPECT_TRUE(game.IsShown("flower_4/asleep/yawn"));
    press("lens_b", 3);
    press("lens_a", 3);
    press("lens_c", 3);
    press("lens_a", 2);
    press("lens_a", 2);
    EXPECT_FALSE(game.IsWon());
    press("lens_c", 2);
    game.Wait(0.9f).Screenshot("sleepyheads_3_awake");
    game.Until("they are all up", [&] { return game.IsWon(); });
}

TEST(Sleepyheads, AllSleepAfterAResetInTheMiddleOfAYawn) {
    MiniGame game("mg_sleepyheads");
    for (int i = 0; i < 4; ++i) game.Press("lens_b").Wait(0.1f);
    EXPECT_EQ(game.Wait(1).Find("flower_1/asleep").LocalAngle(), 0) << "woken too early, again and again";
    for (int i = 0; i < 3; ++i) game.Press("lens_a").Wait(0.1f);
    for (int i = 0; i < 3; ++i) game.Press("lens_b").Wait(0.1f);
    game.Reset().Wait(1);
    EXPECT_EQ(game.Get<CanvasGroup>("flower_3/asleep").Alpha(), 1);
    EXPECT_EQ(game.Get<CanvasGroup>("flower_3/open").Alpha(), 0);
}

// Light comes to the first lens, from there to the second, and from there to the third, behind which one flower waits.
TEST(SunRays, GoThroughAChainOfLenses) {
    const auto lens = [](const std::string& name, const std::string& x) {
        return R"({ "name": ")" + name + R"(", "at": [)" + x +
               R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": "MiniGames::mmg_sunrays::Scripts::MmgSunraysLens",
            "_coreRay": "core", "_lensRotations": [ { "Angle": 90, "_coreRay": "other", "_reflectedRay": "ray" } ] } ], "children": [ { "name": "core" }, { "name": "other" }, { "name": "ray" } ] })";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "MiniGames::mmg_sunrays::Scripts::MmgSunraysStage", "_rotationController": ".", "_lenses": ["lens_*"] },
            { "type": "MiniGames::mmg_sunrays::Scripts::MmgSunraysLensRotationController", "_lensConditions": [
            { "DependentLens": "lens_3", "DependsOfLens": "lens_2", "DependsOfLensAngles": [90] }, { "DependentLens": "lens_2", "DependsOfLens": "lens_1", "DependsOfLensAngles": [90] } ],
            "_turnSequences": [ { "Lens": "lens_3", "CorrectAngles": [90], "FlowerDim": "dim", "FlowerLit": "lit" } ] } ], "children": [ )" +
        lens("lens_1", "-300") + ", " + lens("lens_2", "0") + ", " + lens("lens_3", "300") +
        R"(, { "name": "dim", "components": [ { "type": "CanvasGroup" } ] }, { "name": "lit", "active": false, "components": [ { "type": "CanvasGroup" } ] } ] } ])");
    game.Press("lens_3").Press("lens_2").Wait(1);
    EXPECT_TRUE(game.IsShown("lens_1/core"));
    EXPECT_FALSE(game.IsShown("lens_2/ray") || game.IsShown("lens_3/ray") || game.IsShown("stage/lit"));
    game.Press("lens_1").Frames(3);
    EXPECT_TRUE(game.IsShown("lens_1/other") && game.IsShown("lens_2/ray") && game.IsShown("lens_3/ray"));
    EXPECT_FALSE(game.IsShown("lens_1/core")) << "this angle has a core of its own";
    game.Wait(2).Settle();
    EXPECT_TRUE(game.IsShown("stage/lit") && game.IsWon());
}

// No other lens could ever bring it light.
TEST(SunRays, ComeToADarkLensThatIsTurned) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "MiniGames::mmg_sunrays::Scripts::MmgSunraysStage", "_rotationController": ".", "_lenses": ["../sun_glass"] },
            { "type": "MiniGames::mmg_sunrays::Scripts::MmgSunraysLensRotationController",
            "_turnSequences": [ { "Lens": "../sun_glass", "CorrectAngles": [180], "FlowerDim": "../dim", "FlowerLit": "../lit" } ] } ] },
            { "name": "sun_glass", "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": "MiniGames::mmg_sunrays::Scripts::MmgSunraysLens",
            "_lensInfo": { "StartAngle": 90, "IsBlocked": true }, "_lensRotations": [ { "Angle": 90, "_reflectedRay": "early" }, { "Angle": 180, "_reflectedRay": "ray" } ] } ],
            "children": [ { "name": "early" }, { "name": "ray" } ] },
            { "name": "dim", "components": [ { "type": "CanvasGroup" } ] }, { "name": "lit", "active": false, "components": [ { "type": "CanvasGroup" } ] } ])");
    EXPECT_FALSE(game.IsShown("sun_glass/early"));
    game.Press("sun_glass").Wait(2);
    EXPECT_TRUE(game.IsShown("sun_glass/ray") && game.IsShown("lit") && game.IsWon());
}
