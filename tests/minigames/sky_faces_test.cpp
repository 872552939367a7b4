#include "engine/objects/scene_object.h"
#include "tests/minigames/mini_game.h"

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
