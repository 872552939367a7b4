#include "engine/objects/scene_object.h"
#include "engine/ui/slider.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class SkyFaces : public testing::Test {
protected:
    // So that the layer has moved by that much.
    void Slide(float x, float y) {
        const Vec2 right{x / 300 * 305, 0}, up{0, y / 170 * 155};
        game.Drag(game.Find("across/way/grip").Position(), game.Find("across").Position() + right);
        game.Drag(game.Find("upright/way/grip").Position(), game.Find("upright").Position() + up).Settle();
    }

    MiniGame game{"mg_sky_faces"};
};

}  // namespace

TEST_F(SkyFaces, AreAllAtHomeInTheEnd) {
    game.Screenshot("sky_faces_1_start");
    Slide(180, -150);
    Slide(-90, 150);
    Slide(40, -75);
    game.Wait(0.5f).Screenshot("sky_faces_2_half").Restart();
    Slide(250, 58);
    Slide(230, -30);
    EXPECT_FALSE(game.IsWon());
    Slide(-230, 50);  // near enough
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.5f).Screenshot("sky_faces_3_won");
}

TEST_F(SkyFaces, ComeHomeWhereTheSkyItselfIsPulled) {
    const std::string before = game.Saved();
    const Vec2 sky = game.Find("pane").Position();
    game.Drag(sky, sky + Vec2{180, -150}).Settle();
    EXPECT_NE(game.Saved(), before);
    EXPECT_NEAR(game.Get<Slider>("across").Value(), 0.57f, 0.05f);
}

TEST_F(SkyFaces, AreFoundOnlyWhereTheSkyIsLetGo) {
    const std::string before = game.Saved();
    Slide(180, 0);
    game.Point(game.Find("upright/way/grip").Position()).Hold();
    for (float y = 0; y >= -155; y -= 5) game.Point(game.Find("upright").Position() + Vec2{0, y}).Frames(1);
    for (float y = -155; y <= 100; y += 5) game.Point(game.Find("upright").Position() + Vec2{0, y}).Frames(1);
    game.Release().Frames(2);
    EXPECT_EQ(game.Saved(), before);
    game.Reset().Settle();
    EXPECT_NEAR(game.Find("pane/sky").LocalPosition().x, 0, 0.1f);
}

TEST(SkyBehindSliders, BeginsWhereTheyStand) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MmgMissingpeopleStage", "_items": [ { "ItemGameObject": "layer/owl", "TargetPlace": "window", "CompleteGameObject": "window" } ],
          "_movingLayer": "layer", "_sliderHorizontal": "across", "_sliderVertical": "upright" } ], "children": [
        { "name": "layer", "components": [ { "type": "UiRect" } ], "children": [ { "name": "owl" } ] }, { "name": "window", "at": [-300, 0] },
        { "name": "across", "components": [ { "type": "UiRect" }, { "type": "Slider", "_minValue": -1, "_value": 0.5 } ] },
        { "name": "upright", "components": [ { "type": "UiRect" }, { "type": "Slider", "_minValue": -1, "_value": -0.2 } ] } ] } ])");
    const auto layer = [&] { return Vec2(game.Find("layer").LocalPosition()); };
    EXPECT_LT((layer() - Vec2{250, -100}).Length(), 1);
    game.Reset();
    EXPECT_LT(layer().Length(), 1);
    game.CloseAndReopen();
    EXPECT_LT((layer() - Vec2{250, -100}).Length(), 1);
}
