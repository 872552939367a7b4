#include "engine/animation/skeleton_animator.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

// The scene that shows every kind of prepared movement.
TEST(MotionScene, BobsAndSwings) {
    Play game("motion");
    SceneObject &boat = game.Find("boat"), &gull = game.Find("gull");
    auto& lantern = game.Get<SkeletonAnimator>("lantern");
    Box seen{boat.Position(), boat.Position()}, lamp{lantern.BonePosition("lamp"), lantern.BonePosition("lamp")};
    for (int i = 0; i < 50; ++i) {
        game.Wait(0.1f);
        seen = seen.Including(boat.Position());
        lamp = lamp.Including(lantern.BonePosition("lamp"));
        EXPECT_GT(gull.Position().y, boat.Position().y + 50) << "it rides along";
    }
    EXPECT_NEAR(seen.Size().y, 12, 0.5f);
    EXPECT_NEAR(lamp.Size().x, 13.2f, 0.5f);
}
