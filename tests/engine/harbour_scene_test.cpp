#include "engine/animation/clip_player.h"
#include "engine/animation/skeleton_animator.h"
#include "engine/physics/body.h"
#include "engine/sound/audio_source.h"
#include "engine/text/text.h"
#include "engine/ui/scroll_view.h"
#include "engine/video/video_player.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

// The engine as a whole: pictures, clips, skeletons, bodies, sound, film and the interface in one place.
TEST(HarbourScene, AnswersToThePlayer) {
    Play game("harbour");
    game.Screenshot("harbour").Screenshot("harbour_phone", 1707, 768);

    const float waterline = game.Find("boat").LocalPosition().y;
    const Vec3 gull = game.Get<SkeletonAnimator>("gull").BonePosition("body");
    game.Wait(2);
    EXPECT_GT(std::abs(game.Find("boat").LocalPosition().y - waterline), 1) << "the boat rocks";
    EXPECT_GT(game.Get<SkeletonAnimator>("gull").BonePosition("body").x, gull.x + 80) << "the gull flies";

    game.Press("lantern");
    EXPECT_TRUE(game.Get<ClipPlayer>("lantern").IsPlaying());
    EXPECT_TRUE(game.Get<AudioSource>("lantern").IsPlaying());

    game.Press("hanging_crate").Wait(3);
    EXPECT_FALSE(game.IsShown("rope"));
    EXPECT_EQ(game.Get<Body2D>("falling_crate").Velocity(), Vec2());
    EXPECT_NEAR(game.Find("falling_crate").Position().y, -91.5, 2) << "it stands on the quay";

    game.Press("canvas/open").Wait(1);
    EXPECT_TRUE(game.Get<VideoPlayer>("film").IsPlaying());
    game.Drag("volume/way/handle", "volume/track");
    EXPECT_NEAR(game.Get<AudioSource>("gulls").Volume(), 0.5f, 0.01f);
    game.Press("window/signature");
    game.Type("Ines");
    EXPECT_EQ(game.Get<Text>("signature/label").GetText(), "Ines");
    game.Drag("letter", "window/close").Wait(1);
    EXPECT_GT(game.Get<ScrollView>("letter").Part().y, 0.1f);
    game.Screenshot("harbour_window");

    game.Press("window/close");
    EXPECT_FALSE(game.IsShown("window"));
}
