#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(MoonRings, ShowTheWholePictureAlthoughTheyTakeEachOtherAlong) {
    MiniGame game("mg_moon_rings");
    const std::map<std::string, float> radii{{"ring_1", 250}, {"ring_2", 182}, {"ring_3", 114}, {"ring_4", 50}};
    const auto turn = [&](const std::string& ring, float degrees) {
        const auto at = [&](float angle) {
            return Vec2{0, 52} + Vec2{std::cos(angle * Pi / 180), std::sin(angle * Pi / 180)} * radii.at(ring);
        };
        game.Drag(at(170), at(170 + degrees)).Settle();
    };
    const auto put = [&](const std::string& ring) { turn(ring, 12 - game.Find(ring).Angle()); };  // all lean

    game.Screenshot("moon_rings_1_start");
    turn("ring_4", 40);  // turns the third one the opposite way
    EXPECT_NEAR(game.Find("ring_4").Angle(), 255, 0.5f);
    EXPECT_NEAR(game.Find("ring_3").Angle(), 260, 0.5f);
    put("ring_2");  // nobody turns it, so it comes first
    put("ring_1");
    game.Restart().Screenshot("moon_rings_2_half");
    put("ring_4");
    EXPECT_FALSE(game.IsWon());
    put("ring_3");
    game.Until("the picture is whole", [&] { return game.IsWon(); });
    EXPECT_NEAR(std::remainder(game.Find("ring_1").Angle(), 360.0f), 0, 0.01f);
    game.Screenshot("moon_rings_3_won");
    game.CloseAndReopen();
    EXPECT_NEAR(std::remainder(game.Find("ring_1").Angle(), 360.0f), 0, 0.01f) << "as it was left";
}

TEST(MoonRings, AreResetToWhereTheyBegan) {
    MiniGame game("mg_moon_rings");
    game.Drag({250, 52}, {0, 302}).Settle();
    EXPECT_NEAR(game.Find("ring_1").Angle(), 160, 0.5f);
    game.Reset().Settle();
    EXPECT_NEAR(game.Find("ring_1").Angle(), 70, 0.01f);
    game.Restart();
    EXPECT_NEAR(game.Find("ring_1").Angle(), 70, 0.01f);
}

TEST(MoonRings, AreLetGoWhenTheWindowIsPutAside) {
    MiniGame game("mg_moon_rings");
    game.Point({250, 52}).Hold().Point({0, 302});
    Input::Get().SetFocus(false);
    game.Frames(3).Point({-250, 52});
    EXPECT_NEAR(game.Find("ring_1").Angle(), 160, 0.5f);
    Input::Get().SetFocus(true);
    game.Release().Frames(3).Restart();
    EXPECT_NEAR(game.Find("ring_1").Angle(), 160, 0.5f);
}

TEST(MoonRings, AreGoneForWhoeverComesBackToTheNextOnes) {
    const auto stage = [](const std::string& name) {
        return R"({ "name": ")" + name +
               R"(", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
            { "type": "MgShrewstoryStage", "_setCircles": ["ring"] } ], "children": [
            { "name": "ring", "angle": 90, "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" },
              { "type": "MgShrewstoryCircle", "_epsilonDifference": 5 } ] } ] })";
    };
    SmallGame game("[" + stage("first") + ", " + stage("second") + "]");
    SceneObject& first = game.Find("first");
    game.Skip();
    EXPECT_FALSE(first.IsActive());
    first.SetActive(true);  // as the scene has it
    game.CloseAndReopen();
    EXPECT_FALSE(first.IsActive());
}
