/*
 * Plays generated tones through AudioSource and checks position, loudness and the loading of
 * clips. Time moves on with Listen and the engine's frames, and Listen returns a level in which 0
 * is silence, so a test can compare the seconds it has listened with the position the source
 * reports. Files that are cut, missing or no sound at all are tried as well, to see that a failure
 * is reported and ends the playing.
 */
#include "engine/assets/folders.h"
#include "engine/base/report.h"
#include "engine/sound/audio_source.h"
#include "tests/engine/listening.h"

#include <fstream>

class SoundTest : public Listening {
protected:
    // Each call makes an object of its own, so several sources can sound together. A null clip is
    // accepted.
    AudioSource& Source(Asset<AudioClip> clip) {
        AudioSource& source = World::Get().Create("source").AddComponent<AudioSource>();
        source.SetClip(std::move(clip));
        return source;
    }
};

TEST_F(SoundTest, PositionFollowsTheClockAndStaysAtTheEnd) {
    AudioSource& source = Source(Tone(1));
    source.Play();
    EXPECT_EQ(source.Position(), 0);
    EXPECT_GT(Listen(0.5f), 0.1f);
    EXPECT_NEAR(source.Position(), 0.5f, 0.001f);
    source.Pause();
    EXPECT_EQ(Listen(2), 0);
    EXPECT_NEAR(source.Position(), 0.5f, 0.001f);
    EXPECT_TRUE(source.IsPlaying()) << "a paused source is busy";
    source.Resume();
    Listen(0.4f);
    EXPECT_TRUE(source.IsPlaying());
    // The tone runs out 0.1 s into this stretch, at 0.9 + 0.1, and the result is still 0: the
    // level does not speak for the entire stretch.
    EXPECT_EQ(Listen(0.3f), 0);
    EXPECT_FALSE(source.IsPlaying());
    // A sound that has run out keeps its end as position, while Stop further down goes back to 0.
    EXPECT_EQ(source.Position(), source.Clip()->Length());
    source.Play();
    Listen(0.1f);
    EXPECT_NEAR(source.Position(), 0.1f, 0.001f) << "played again it begins at the beginning";
    source.Stop();
    EXPECT_EQ(source.Position(), 0);
}

TEST_F(SoundTest, LoudnessFollowsTheSourcesAndTheListener) {
    AudioSource& source = Source(Tone(3));
    source.SetVolume(1);
    source.Play();
    const float full = Listen(0.3f);
    source.SetVolume(0.5f);
    EXPECT_NEAR(Listen(0.2f), full / 2, full / 100);
    Sound::Get().SetVolume(0.5f);
    // The two volumes multiply: 0.5 * 0.5 = 0.25 of the full level.
    EXPECT_NEAR(Listen(0.2f), full / 4, full / 100);
}

TEST_F(SoundTest, PauseSilencesAllButThoseThatIgnoreIt) {
    AudioSource& effect = Source(Tone(3));
    AudioSource& music = Source(Tone(3));
    music.SetIgnoresPause(true);
    effect.Play();
    music.Play();
    const float both = Listen(0.3f);
    Sound::Get().SetPaused(true);
    // Two equal tones started together add up, so with one of them halted half the level is left.
    EXPECT_NEAR(Listen(0.3f), both / 2, both / 50);
    EXPECT_NEAR(effect.Position(), 0.3f, 0.001f);
    EXPECT_NEAR(music.Position(), 0.6f, 0.001f);

    AudioSource& late = Source(Tone(3));
    late.Play();
    Listen(0.3f);
    EXPECT_EQ(late.Position(), 0) << "what starts during the pause waits for its end";
    Sound::Get().SetPaused(false);
    Listen(0.3f);
    EXPECT_NEAR(late.Position(), 0.3f, 0.001f);
    EXPECT_NEAR(effect.Position(), 0.6f, 0.001f);
}

TEST_F(SoundTest, TheNextTrackStartsInTheFrameInWhichOneEnded) {
    AudioSource& music = Source(Tone(0.5f));
    music.Play();
    int silentFrames = 0;
    for (int frame = 0; frame < 12; ++frame) {
        if (Listen(0.1f) == 0) ++silentFrames;
        if (!music.IsPlaying()) {
            // Started right behind the frame that found the old tone over, the new one has to be
            // heard in the very next frame.
            music.SetClip(Tone(0.5f, "next"));
            music.Play();
        }
    }
    EXPECT_EQ(silentFrames, 0);
    EXPECT_EQ(music.Clip()->Name(), "next");
}

TEST_F(SoundTest, LoopsPitchAndSoughtPositions) {
    AudioSource& source = Source(Tone(1));
    source.SetLooping(true);
    source.SetPitch(2);
    source.SetPosition(0.5f);
    source.Play();
    Listen(0.2f);
    // 0.5 + 0.2 s * pitch 2 = 0.9; the next 0.2 s lead to 1.3, which the loop folds to 0.3.
    EXPECT_NEAR(source.Position(), 0.9f, 0.002f);
    EXPECT_GT(Listen(0.2f), 0.1f);
    EXPECT_NEAR(source.Position(), 0.3f, 0.002f);
    // The position is not folded into the one-second clip: 7 would become 0, and the source would
    // still be playing after the 0.1 s below.
    source.SetPosition(7);
    EXPECT_TRUE(source.IsPlaying());
    source.SetLooping(false);
    Listen(0.1f);
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_EQ(source.Position(), 1);
}

TEST_F(SoundTest, LongClipsLoadInTheBackground) {
    const Asset<AudioClip> clip = Tone(10);
    EXPECT_EQ(clip->LoadState(), AudioClip::State::Unloaded);
    AudioSource& source = Source(clip);
    source.Play();
    EXPECT_EQ(clip->LoadState(), AudioClip::State::Loading);
    EXPECT_TRUE(source.IsPlaying());
    engine.Frame(0.1f);
    EXPECT_EQ(clip->LoadState(), AudioClip::State::Loaded) << "one frame, as long as time is turned by hand";
    EXPECT_GT(Listen(0.1f), 0.1f);
    // Unloading resets the clip but leaves the sounding source alone. The next Play loads the clip
    // again, and Stop does not call that loading off.
    clip->Unload();
    EXPECT_EQ(clip->LoadState(), AudioClip::State::Unloaded);
    EXPECT_GT(Listen(0.1f), 0.1f) << "what sounds is not cut off";
    source.Play();
    source.Stop();
    EXPECT_EQ(Listen(0.3f), 0) << "stopped while it was loading";
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_EQ(clip->LoadState(), AudioClip::State::Loaded);
}

TEST_F(SoundTest, LongClipsAreReadWhileTheySound) {
    AudioSource& source = Source(Tone(10));
    source.Play();
    engine.Frame(0.1f);
    source.SetPosition(8);
    EXPECT_GT(Listen(1.9f), 0.1f);
    EXPECT_NEAR(source.Position(), 9.9f, 0.001f);
    source.SetLooping(true);
    EXPECT_GT(Listen(0.5f), 0.1f) << "it goes round without a gap";
    EXPECT_NEAR(source.Position(), 0.4f, 0.001f);
    source.SetPosition(9.5f);
    Listen(0.2f);
    source.SetLooping(false);  // with the next round already prepared
    Listen(0.2f);
    EXPECT_TRUE(source.IsPlaying());
    Listen(0.2f);
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_EQ(source.Position(), 10);

    source.Play();
    Listen(0.5f);
    source.Pause();
    EXPECT_EQ(Listen(3), 0);
    source.Resume();
    EXPECT_GT(Listen(2), 0.1f);
    EXPECT_NEAR(source.Position(), 2.5f, 0.11f);
    AudioSource& other = Source(nullptr);
    source.HandTo(other);
    // The other source goes on where this one was: 2.5 + 2 = 4.5.
    EXPECT_GT(Listen(2), 0.1f);
    EXPECT_NEAR(other.Position(), 4.5f, 0.11f);
}

TEST_F(SoundTest, ASoundWithoutItsLastBytesIsRefused) {
    const auto whole = Folders::Content() / "sound/music/lamplight.ogg", torn = _folder / "torn.ogg";
    std::filesystem::copy_file(whole, torn);
    // The last page of an Ogg file carries the final position, from which the length is known.
    // Without its last 100 bytes that page is no longer whole.
    std::filesystem::resize_file(torn, std::filesystem::file_size(whole) - 100);
    Report::Capture reports;
    EXPECT_EQ(AudioClip::Open("torn", torn), nullptr);
    EXPECT_TRUE(reports.Has("its end is missing"));
}

TEST_F(SoundTest, WhatCannotBePlayedIsReportedOnceAndEndsAtOnce) {
    Report::Capture reports;
    EXPECT_EQ(AudioClip::Open("gone", _folder / "gone.ogg"), nullptr);
    EXPECT_TRUE(reports.Has("gone.ogg"));
    std::ofstream(_folder / "torn.ogg") << "OggS and nothing behind it";
    EXPECT_EQ(AudioClip::Open("torn", _folder / "torn.ogg"), nullptr);
    EXPECT_TRUE(reports.Has("torn.ogg"));
    const std::filesystem::path cut = _folder / "cut.ogg";
    std::filesystem::copy_file(Folders::Content() / "sound/bell_1.ogg", cut);
    std::filesystem::resize_file(cut, std::filesystem::file_size(cut) - 100);
    EXPECT_EQ(AudioClip::Open("cut", cut), nullptr) << "nobody knows how long it is";

    const Asset<AudioClip> clip = Tone(10);
    // The clip was opened while the file was there, so the failure shows up at loading, after
    // Play.
    std::filesystem::remove(_folder / "tone.wav");
    AudioSource& source = Source(clip);
    source.Play();
    Listen(0.5f);
    EXPECT_EQ(clip->LoadState(), AudioClip::State::Failed);
    EXPECT_EQ(reports.Count("tone.wav"), 1);
    EXPECT_FALSE(source.IsPlaying());
    // The check is merely that playing without a clip returns.
    Source(nullptr).Play();
}

TEST_F(SoundTest, ASourceFallsSilentWithItsObject) {
    AudioSource& source = Source(Tone(3));
    source.Play();
    Listen(0.1f);
    source.Object().SetActive(false);
    EXPECT_EQ(Listen(0.1f), 0);
    // Play has no effect while the object is off.
    source.Play();
    EXPECT_FALSE(source.IsPlaying());
    source.Object().SetActive(true);
    source.Play();
    EXPECT_GT(Listen(0.1f), 0.1f);
    World::Get().Destroy(source.Object());
    // From the end of this frame on, source refers to a destroyed component and must not be
    // touched.
    EXPECT_GT(Listen(0.1f), 0) << "destruction comes at the frame's end";
    EXPECT_EQ(Listen(0.1f), 0);
}
