#include "engine/animation/animator.h"
#include "engine/animation/skeleton_animator.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

// The scene that shows every kind of prepared movement.
TEST(MotionScene, BobsAndSwings) {
    Play game("motion");
    SceneObject &boat = game.Find("boat"), &gull = game.Find("gull");
    auto& lantern = game.Get<SkeletonAnimator>("lantern");
    game.Wait(0.6f);
    const float height = boat.Position().y, swing = lantern.BonePosition("lamp").x;
    game.Wait(1.2f);
    EXPECT_GT(boat.Position().y, height + 3);
    EXPECT_NEAR(lantern.BonePosition("lamp").x, swing, 1) << "through the middle again, the other way";
    EXPECT_GT(gull.Position().y, boat.Position().y) << "it rides along";
    game.Wait(0.6f);
    EXPECT_GT(std::abs(lantern.BonePosition("lamp").x - swing), 3);
}
