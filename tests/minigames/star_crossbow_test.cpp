#include "engine/ui/slider.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class StarCrossbow : public testing::Test {
protected:
    void AimAt(const std::string& what) {
        const Vec2 way = game.Find(what).Position() - game.Find("pivot").Position();
        const float turn = std::atan2(way.x, way.y) * 180 / Pi / 45;  // from -1 to 1
        Slide("lift_1", -turn / 2);
        Slide("lift_2", turn / 2);
        Slide("reach", (way.Length() / game.Find("stand").LocalScale().x - 700) / 650 + 0.5f);
        game.Wait(0.6f);
    }
    void Slide(const std::string& handle, float up) {
        game.Drag(game.Find(handle + "/way/grip").Position(), game.Find(handle).Position() + Vec2{0, up * 300});
    }
    void Shoot() { game.Press("crosshair").Settle(); }

    MiniGame game{"mg_star_crossbow"};
};

}  // namespace

TEST_F(StarCrossbow, BlowsAllCloudsAwayAndLetsTheOthersSleep) {
    game.Screenshot("star_crossbow_1_start");
    AimAt("cloud_1");
    Shoot();
    EXPECT_FALSE(game.IsShown("cloud_1"));
    AimAt("owl");
    const std::string before = game.Saved();
    game.Screenshot("star_crossbow_2_owl");
    Shoot();
    EXPECT_EQ(game.Saved(), before);
    AimAt("cloud_5");
    game.Press("crosshair").Wait(0.5f).Screenshot("star_crossbow_2_shot").Settle().Restart();
    EXPECT_FALSE(game.IsShown("cloud_5"));
    EXPECT_TRUE(game.IsShown("star_5") && game.IsShown("sheep/left") && !game.IsShown("sheep/right"));
    for (const char* cloud : {"cloud_2", "cloud_3", "cloud_4"}) {
        AimAt(cloud);
        Shoot();
    }
    EXPECT_FALSE(game.IsWon());
    for (int i = 0; i < 8 && !game.IsWon(); ++i) {  // one of them walks, and stands still now and then
        AimAt("cloud_6");
        Shoot();
    }
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.5f).Screenshot("star_crossbow_3_won");
}

TEST_F(StarCrossbow, IsTurnedToTheirSidesByItsOuterHandles) {
    const float before = game.Find("pivot").LocalAngle();
    Slide("lift_1", 0.2f);
    EXPECT_NEAR(game.Find("pivot").LocalAngle(), before + 9, 0.5f);
    Slide("lift_2", 0.2f);
    EXPECT_NEAR(game.Find("pivot").LocalAngle(), before, 0.5f);
}

TEST_F(StarCrossbow, KeepsItsRingInThePicture) {
    Slide("reach", 0.5f);
    for (const float up : {0.5f, -0.5f}) {
        Slide("lift_1", up);
        Slide("lift_2", -up);
        game.Wait(0.6f);
        const Vec2 way = game.Find("crosshair").Position() - game.Find("board").Position();
        EXPECT_LT(std::abs(way.x), 380) << up;
        EXPECT_LT(std::abs(way.y), 235) << up;
    }
}

TEST(AnyCrossbow, IsStraightAfterAResetWithTwoHandles) {
    const std::string slider =
        R"("components": [ { "type": "UiRect", "_sizeDelta": [90, 300] }, { "type": "Image" }, { "type": "Slider", "_direction": "BottomToTop" } ] })";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgShootingStage", "_aim": "pivot/aim", "_lazyAim": "cross", "_crossbow": "bow", "_aimRotate": "pivot", "_arrow": "arrow", "_targets": ["can"], "_sliders": ["turn", "reach"] } ], "children": [
        { "name": "pivot", "children": [ { "name": "aim" } ] }, { "name": "bow" }, { "name": "arrow" }, { "name": "can", "scale": 0.5 },
        { "name": "cross", "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "MgShootingAim" } ] },
        { "name": "turn", "at": [300, -200], )" +
        slider + R"(, { "name": "reach", "at": [500, -200], )" + slider + " ] } ]");
    const float straight = game.Find("stage/pivot").LocalAngle();
    game.Press(Vec2{500, -100}).Press(Vec2{300, -250}).Settle();
    EXPECT_GT(std::abs(game.Find("stage/pivot").LocalAngle() - straight), 5);
    game.Reset();
    EXPECT_FLOAT_EQ(game.Find("stage/pivot").LocalAngle(), straight);
    EXPECT_FLOAT_EQ(game.Find("stage/can").LocalScale().x, 0.5f);
}

// The two marks lie over each other, and the arrow waits switched off.
TEST(AnyCrossbow, KeepsItsTargetWhenTheCrosshairLeavesAnotherMarkOrIsHeld) {
    const auto circle = [](const std::string& more) {
        return R"("components": [ { "type": "CircleCollider2D", "_radius": 20, "_isTrigger": true }, )" + more + " ]";
    };
    SmallGame game(R"([ { "name": "stage", "components": [ { "type": "UiRect" }, { "type": "CanvasGroup" },
        { "type": "MgShootingStage", "_aim": "pivot/aim", "_lazyAim": "cross", "_crossbow": "bow", "_aimRotate": "pivot", "_arrow": "arrow", "_targets": ["can"] } ], "children": [
        { "name": "pivot", "children": [ { "name": "aim" } ] }, { "name": "bow" }, { "name": "arrow", "active": false },
        { "name": "can", "children": [ { "name": "mark", )" +
                   circle(R"({ "type": "MgShootingTarget" })") + R"( } ] }, { "name": "owl", )" +
                   circle(R"({ "type": "MgShootingTarget", "_type": "yellow" })") + R"( }, { "name": "cross", )" +
                   circle(R"({ "type": "UiRect" }, { "type": "Image" },
                       { "type": "MgShootingAim", "_aimSprites": ["art/ui/glow", "art/ui/glow", "art/ui/glow"] })") +
                   " } ] } ]");
    game.Frames(2).Find("stage/owl").SetLocalPosition(Vec2{200, 0});
    game.Frames(2).Point(game.Find("stage/cross").Position()).Hold();
    game.Find("stage/can").SetLocalPosition(Vec2{0, 200});  // it walks on before the finger is lifted
    game.Frames(2).Release().Wait(0.5f);
    EXPECT_TRUE(game.IsShown("stage/arrow"));
    game.Settle();
    EXPECT_TRUE(game.IsWon());
}
