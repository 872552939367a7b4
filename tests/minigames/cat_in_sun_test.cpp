#include "minigames/cat_in_sun/cat_in_sun.h"
#include "tests/minigames/mini_game.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(CatInSun, IsHappyWhenTheSunComesRoundThreeCorners) {
    MiniGame game("mg_cat_in_sun");
    const auto slide = [&](const std::string& rail) {
        const Vec2 first = game.Find(rail + "/end_0").Position(), last = game.Find(rail + "/end_3").Position();
        const float part = game.Get<MirrorController>(rail + "/mirror").WinPositionT();
        game.Drag(game.Find(rail + "/mirror").Position(), first + (last - first) * part).Settle();
    };
    game.Screenshot("cat_in_sun_1_start");
    slide("rail_1");
    game.Screenshot("cat_in_sun_2_one").Restart();
    slide("rail_2");
    EXPECT_FALSE(game.IsWon());
    game.Screenshot("cat_in_sun_3_two");
    const Vec2 first = game.Find("rail_3/end_0").Position(), last = game.Find("rail_3/end_3").Position();
    game.Point(game.Find("rail_3/mirror").Position()).Hold().Frames(2);
    for (int i = 0; i <= 20 && !game.Get<MmgDirectray>("attic").CheckWin(); ++i)
        game.Point(first + (last - first) * (0.25f + 0.025f * static_cast<float>(i))).Frames(1);
    game.Release().Wait(0.6f).Screenshot("cat_in_sun_4_purrs");
    game.Until("it has turned over", [&] { return game.IsWon(); });
    const auto mirrors = SavedState<MmgDirectrayState>(game).MirrorCoordinates;
    for (int i = 0; i < 3; ++i) {
        const std::string mirror = "rail_" + std::to_string(i + 1) + "/mirror";
        EXPECT_NEAR(mirrors[i], game.Get<MirrorController>(mirror).WinPositionT(), 0.001f) << "it glides on to there";
    }
}

// A lamp shines upwards; one mirror sends its ray to the right. Then the mirror glides somewhere else.
TEST(CatInSun, RayPassesWhatItIsNotToMeet) {
    struct Case {
        std::string detected, glass;
    };
    for (
        const auto& [detected, glass] :
        {Case{
             R"(["Respawn", "Finish"])",
             R"({ "name": "glass", "at": [150, 100], "components": [ { "type": "BoxCollider2D", "_isTrigger": true } ] },)"},
         Case{R"(["Default"])", ""}}) {
        SmallGame game(
            R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MmgDirectray", "_mirrors": ["mirror"], "_raycaster": "lamp" } ], "children": [
        { "name": "lamp", "at": [0, -250], "components": [ { "type": "LineRenderer" }, { "type": "Raycaster", "_reflections": 3, "_length": 2000, "_layerDetection": )" +
            detected + R"( } ] },
        { "name": "end_0", "at": [0, -100] }, { "name": "end_1", "at": [0, 0] }, { "name": "end_2", "at": [0, 100] }, { "name": "end_3", "at": [0, 200] },
        { "name": "mirror", "tag": "Respawn", "angle": 45, "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" }, { "type": "BoxCollider2D", "_size": [92, 12], "_isTrigger": true },
          { "type": "MirrorController", "point0": "../end_0", "point1": "../end_1", "point2": "../end_2", "point3": "../end_3", "_t": 0.1 } ] }, )" +
            glass + R"(
        { "name": "moth", "tag": "Finish", "at": [300, 100], "components": [ { "type": "BoxCollider2D", "_isTrigger": true } ] } ] } ])");
        EXPECT_FALSE(game.IsWon());
        game.Drag("mirror", "end_2").Wait(1);
        EXPECT_TRUE(game.IsWon()) << detected;
    }
}
