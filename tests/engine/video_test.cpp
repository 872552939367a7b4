#include "engine/assets/folders.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/drawing/texture.h"
#include "engine/engine.h"
#include "engine/objects/world.h"
#include "engine/video/video_player.h"

#include <gtest/gtest.h>

#include <unistd.h>

namespace fs = std::filesystem;

// The film lasts a second; each of its ten pictures is lighter than the one before.
class VideoTest : public testing::Test {
protected:
    VideoTest() {
        player.SetClip(VideoClip::Open("count", _film));
        _ended = player.Ended.Listen([this](VideoPlayer&) { ++endings; });
    }

    int Picture() const {  // which one is shown, from 0
        const auto& pixels = player.Output()->Pixels();
        return static_cast<int>(((pixels[pixels.size() / 2] & 0xFF) - 16) / 23);
    }
    void Pass(float seconds) {
        for (float left = seconds; left > 0.001f; left -= 0.05f) engine.Frame(std::min(left, 0.05f));
    }

    const fs::path _film = Folders::Content() / "../tests/engine/count.webm";
    Engine engine;
    VideoPlayer& player = World::Get().Create("film").AddComponent<VideoPlayer>();
    int endings = 0;
    Subscription _ended;
};

TEST_F(VideoTest, PlaysByTheClockAndLeavesItsLastPicture) {
    EXPECT_EQ(player.Clip()->Width(), 64);
    EXPECT_EQ(player.Clip()->Height(), 48);
    EXPECT_NEAR(player.Clip()->Length(), 1, 0.01f);
    player.Prepare();
    EXPECT_FALSE(player.IsPrepared());
    engine.Frame(0.05f);
    EXPECT_TRUE(player.IsPrepared());
    EXPECT_EQ(player.Output()->Width(), 64);
    Pass(1);
    EXPECT_EQ(Picture(), 0) << "prepared, not played";
    player.Play();
    Pass(0.55f);
    EXPECT_EQ(Picture(), 5);

    player.SetSpeed(0);
    Pass(1);
    EXPECT_TRUE(player.IsPlaying());
    EXPECT_EQ(Picture(), 5);
    player.SetSpeed(1);
    player.Pause();
    Pass(1);
    EXPECT_FALSE(player.IsPlaying());
    EXPECT_EQ(Picture(), 5);
    player.Play();
    EXPECT_TRUE(player.IsPlaying());

    Pass(0.4f);
    EXPECT_EQ(endings, 0);
    Pass(0.1f);
    EXPECT_EQ(endings, 1);
    EXPECT_FALSE(player.IsPlaying());
    Pass(1);
    EXPECT_EQ(Picture(), 9);
    EXPECT_EQ(endings, 1);
    player.Play();
    Pass(0.3f);
    EXPECT_EQ(Picture(), 2) << "one frame to prepare, then from the beginning";
    player.Stop();
    EXPECT_EQ(Picture(), 2);
}

TEST_F(VideoTest, PausedAtItsEndItCountsAsPlayingAgainWithoutBeginningAnew) {
    const Subscription pauses = player.Ended.Listen([](VideoPlayer& film) { film.Pause(); });
    player.Play();
    Pass(1.2f);
    player.Play();
    EXPECT_TRUE(player.IsPlaying());
    EXPECT_EQ(Picture(), 9);
}

TEST_F(VideoTest, LoopsUntilItIsToldNotTo) {
    player.SetLooping(true);
    player.Play();
    Pass(2.35f + 0.05f);
    EXPECT_EQ(Picture(), 3);
    EXPECT_EQ(endings, 0);
    player.Object().SetActive(false);
    EXPECT_FALSE(player.IsPlaying());
}

// What converts pixels takes eight at a time, and once wrote on behind the picture.
TEST_F(VideoTest, AFilmMayBeOfAnyWidth) {
    player.SetClip(VideoClip::Open("white", _film.parent_path() / "white.webm"));
    player.Play();
    Pass(0.3f);
    EXPECT_EQ(player.Output()->Size(), Vec2(44, 6));
    for (const std::uint32_t pixel : player.Output()->Pixels()) ASSERT_EQ(pixel, 0xffffffff);
}

TEST_F(VideoTest, AMissingOrDamagedFilmIsReportedOnceAndEndsAtOnce) {
    Report::Capture reports;
    EXPECT_EQ(VideoClip::Open("gone", "gone.webm"), nullptr);
    EXPECT_EQ(reports.Count("gone.webm"), 1);
    player.SetClip(nullptr);
    player.Play();
    Pass(0.1f);
    EXPECT_EQ(endings, 1);

    const fs::path torn = fs::temp_directory_path() / ("torn_" + std::to_string(getpid()) + ".webm");
    files::Write(torn, *files::Read(_film));
    const Asset<VideoClip> clip = VideoClip::Open("torn", torn);
    files::Write(torn, "no film any more");
    player.SetClip(clip);
    player.Prepare();
    engine.Frame(0.05f);
    EXPECT_TRUE(player.IsPrepared()) << "nobody waits for ever";
    player.Play();
    engine.Frame(0.05f);
    EXPECT_EQ(endings, 2);
    EXPECT_EQ(reports.Count("torn"), 1);
    fs::remove(torn);
}
