#include "core/sound/audio_system.h"
#include "core/scene_transition.h"
#include "core/sound/force_play_audio.h"
#include "core/sound/on_click_play_random_sound.h"
#include "core/sound/sound_holder.h"
#include "core/sound/ui_audio.h"
#include "engine/animation/animator.h"
#include "engine/base/random.h"
#include "engine/base/report.h"
#include "engine/ui/slider.h"
#include "engine/ui/toggle.h"
#include "scenes/effects/random_static_animation_player.h"
#include "tests/engine/author.h"
#include "tests/engine/listening.h"

#include <gmock/gmock.h>
#include <boost/describe/enumerators.hpp>
#include <thread>

using Clips = AudioSystem::Clips;

class AudioSystemTest : public Listening {
protected:
    AudioSystemTest() {
        SceneObject& object = World::Get().Create("audio");
        object.SetActive(false);
        system = &object.AddComponent<AudioSystem>();
        Author(*system, "_musicSource", Source("music"));
        Author(*system, "_voiceSource", Source("voice"));
        Author(*system, "_realTimeSource", Source("real_time"));
        Author(*system, "_effectSources", AudioSystem::Sources{Source("effect_1"), Source("effect_2")});
        Author(*system, "_environmentSources", AudioSystem::Sources{Source("environment")});
    }
    void Begin(const Clips& playlist = {}) {
        Author(*system, "_musicClips", playlist);
        system->Object().SetActive(true);
        system->AudioMusicVolume = system->AudioEffectsVolume = system->AudioEnvironmentVolume =
            system->AudioVoiceVolume = 1;
        engine.Frame(0.1f);
    }
    Ref<AudioSource> Source(const char* name) { return World::Get().Create(name).AddComponent<AudioSource>(); }
    const AudioSource& Effect(int index) const { return *system->EffectSources()[index]; }
    std::string Track() const { return system->MusicSource().Clip() ? system->MusicSource().Clip()->Name() : ""; }

    AudioSystem* system;
};

TEST_F(AudioSystemTest, ThePlaylistGoesOnByItselfAndNeverRepeatsATrack) {
    Random::Get().Seed(1);
    Begin({Tone(1, "a"), Tone(1, "b"), Tone(8, "c")});
    std::string last = Track();
    float position = 0;
    int tracks = 1, silentFrames = 0;
    for (int frame = 0; frame < 600; ++frame) {
        if (Listen(0.1f) == 0) ++silentFrames;
        const float former = std::exchange(position, system->MusicSource().Position());
        if (position >= former) continue;
        EXPECT_NE(Track(), last);
        last = Track();
        ++tracks;
    }
    EXPECT_GT(tracks, 10);
    EXPECT_LE(silentFrames, tracks) << "a long track takes a frame to load";
}

TEST_F(AudioSystemTest, ATrackThatIsInTheNewListPlaysOn) {
    const Clips clips = {Tone(3, "a"), Tone(3, "b"), Tone(3, "c")};
    Begin({clips[0]});
    Listen(1);
    system->ChangeMusicList(Clips{clips[1], clips[0]});
    Listen(0.5f);
    EXPECT_EQ(Track(), "a");
    EXPECT_GT(system->MusicSource().Position(), 1.4f);
    system->ChangeMusicList(Clips{clips[2]});
    Listen(0.2f);
    EXPECT_EQ(Track(), "c");
    system->StopAllMusic();
    EXPECT_EQ(Listen(0.5f), 0);

    SoundHolder& holder = World::Get().Create("scene").AddComponent<SoundHolder>();
    Author(holder, "audioClips", Clips{nullptr, clips[1]});
    Listen(0.3f);
    EXPECT_EQ(Track(), "b");
    system->PlayMusic(clips[0], true);
    Listen(7);
    EXPECT_EQ(Track(), "a") << "a looping track stands alone";
    system->PlayLastSoundHolder();
    Listen(0.2f);
    EXPECT_EQ(Track(), "b");
}

// Its authors gave it no music; the next one has the same as the one before.
TEST_F(AudioSystemTest, OnlyTheSilentPlaceIsSilent) {
    const Clips clips = {Tone(3, "a")};
    Begin({clips[0]});
    const auto enter = [](const Clips& music) {
        SoundHolder& holder = World::Get().Create("scene").AddComponent<SoundHolder>();
        Author(holder, "audioClips", music);
    };
    enter({});
    Listen(0.2f);
    EXPECT_EQ(Listen(0.5f), 0);
    enter(clips);
    Listen(0.2f);
    EXPECT_EQ(Track(), "a");
    enter({});
    Listen(0.2f);
    system->ResumeAutoplayMusic();
    EXPECT_EQ(Listen(0.5f), 0) << "a film that ends there doesn't change that";
}

TEST_F(AudioSystemTest, ASecondAudioSystemKeepsSilent) {
    Begin({Tone(20)});
    SceneObject& object = World::Get().Create("audio_again");
    object.SetActive(false);
    AudioSystem& second = object.AddComponent<AudioSystem>();
    Author(second, "_musicSource", Source("music_again"));
    Author(second, "_realTimeSource", Source("real_time_again"));
    Author(second, "_musicClips", Clips{Tone(20)});
    object.SetActive(true);
    Listen(0.5f);
    EXPECT_FALSE(second.MusicSource().IsPlaying());
    EXPECT_EQ(AudioSystem::Instance, system);
}

TEST_F(AudioSystemTest, WithoutSourcesOfAKindThatKindIsSilent) {
    Author(*system, "_environmentSources", AudioSystem::Sources());
    Author(*system, "_realTimeSource", Ref<AudioSource>());
    Begin();
    Report::Capture reports;
    auto& surf = World::Get().Create("surf").AddComponent<ForcePlayAudio>();
    Author(surf, "_selectedSource", SelectedAudioSource::Environment);
    Author(surf, "_setAudio", Tone(8));
    EXPECT_EQ(Listen(0.2f), 0);
    EXPECT_TRUE(reports.Has("surf"));
    system->Pause();
    system->UnPause();
    system->PlayEffectSound(Tone(8));
    Listen(0.1f);
    EXPECT_GT(Listen(0.1f), 0);
}

TEST_F(AudioSystemTest, MusicFadesAwayUnderWhatFollowsIt) {
    const Ref<AudioSource> former = Source("former_music");
    Author(*system, "_formerMusicSource", former);
    const Clips clips{Tone(20, "a"), Tone(20, "b")};
    Begin({clips[0]});
    Listen(1);
    system->ChangeMusicList(Clips{clips[1]});
    Listen(0.3f);
    EXPECT_EQ(Track(), "b");
    ASSERT_EQ(former->Clip(), clips[0]);
    EXPECT_GT(former->Position(), 1.1f) << "it plays on from where it was";
    EXPECT_LT(former->Volume(), 1);
    Listen(2);
    EXPECT_FALSE(former->IsPlaying());
    EXPECT_EQ(system->MusicSource().Volume(), 1);
}

TEST_F(AudioSystemTest, AVoiceLowersTheMusicToHalf) {
    Begin({Tone(20)});
    const float full = Listen(0.5f);
    system->AudioVoiceVolume = 0;
    system->PlayVoice(Tone(3, "voice"), true);
    EXPECT_NEAR(Listen(2), full / 2, full / 50);
    Listen(1.1f);
    EXPECT_NEAR(Listen(1.2f), full, full / 50);
}

TEST_F(AudioSystemTest, AnEffectTakesAFreeSourceAndTheFirstWhenThereIsNone) {
    Begin();
    system->AudioEffectsVolume = 0.5f;
    const Asset<AudioClip> tone = Tone(1);
    const Asset<AudioClip> longTone = Tone(8, "long");
    system->PlayEffectSound(longTone);
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    system->PlayEffectSound(tone, false, 0.25f, 2);
    EXPECT_EQ(Effect(1).Clip(), tone) << "the first one waits for its clip, so it is taken, even once that is read";
    EXPECT_EQ(Effect(1).Volume(), 0.25f);
    EXPECT_EQ(Effect(1).Pitch(), 2);
    Listen(0.2f);
    EXPECT_EQ(Effect(0).Clip(), longTone);
    EXPECT_EQ(Effect(0).Volume(), 0.5f) << "volume 1 is the one in the options";
    system->PlayEffectSound(tone, true);
    EXPECT_EQ(Effect(0).Clip(), tone);
    system->StopEffect(tone);
    EXPECT_EQ(Listen(0.1f), 0);
}

TEST_F(AudioSystemTest, ASoundStoppedWhileItLoadsStaysSilent) {
    Begin();
    const Asset<AudioClip> clip = Tone(8);
    system->PlayEffectSound(clip);
    system->StopEffect(clip);
    EXPECT_EQ(Listen(0.5f), 0);
    EXPECT_EQ(clip->LoadState(), AudioClip::State::Unloaded) << "nobody holds it";
    system->PlayEffectSound(clip);
    EXPECT_GT(Listen(0.3f), 0);
}

TEST_F(AudioSystemTest, ANewVoiceIsNotCutByTheFadingOfTheFormer) {
    Begin();
    system->PlayVoice(Tone(3, "first"), false);
    Listen(0.2f);
    system->StopAllVoices(true);
    Listen(0.2f);
    system->PlayVoice(Tone(3, "second"), false);
    EXPECT_GT(Listen(1), 0.1f);
    EXPECT_EQ(system->VoiceSource().Volume(), 1);
    system->StopAllVoices(true);
    EXPECT_EQ(Listen(0.7f), 0);
    EXPECT_EQ(system->VoiceSource().Clip(), nullptr);
}

TEST_F(AudioSystemTest, AVoiceCountsFromTheMomentItIsAskedFor) {
    Begin({Tone(20)});
    const float full = Listen(0.5f);
    system->AudioVoiceVolume = 0;
    system->PlayVoice(Tone(8, "long"), true);
    EXPECT_NEAR(Listen(2), full / 2, full / 50) << "a long line takes a frame to load";
    system->StopAllVoices(false);
    system->PlayVoice(Tone(8, "longer"), false);
    system->StopAllVoices(true);
    Listen(0.7f);  // it may have been read in time, and fades
    EXPECT_FALSE(system->VoiceSource().IsPlaying());
}

TEST_F(AudioSystemTest, APauseLeavesTheMusicAndTheRealTimeSound) {
    Begin({Tone(20)});
    Listen(0.2f);
    system->PlayEffectSound(Tone(3));
    system->PlayRealTime(Tone(3));
    Listen(0.2f);
    Sound::Get().SetPaused(true);
    Listen(0.5f);
    EXPECT_NEAR(Effect(0).Position(), 0.2f, 0.01f);
    EXPECT_NEAR(system->RealTimeSource().Position(), 0.7f, 0.01f);
    EXPECT_GT(system->MusicSource().Position(), 0.7f);
    system->Pause();
    EXPECT_EQ(Listen(0.2f), 0) << "a film that is paused silences everything";
    system->UnPause();
    EXPECT_GT(Listen(0.2f), 0);
}

TEST_F(AudioSystemTest, WhoeverIdlesIsHeardToTheEnd) {
    Begin();
    auto nod = std::make_shared<AnimationClip>();
    nod->name = "nod";
    nod->length = 1;
    SceneObject& gull = World::Get().Create("gull");
    gull.SetActive(false);
    auto& animator = gull.AddComponent<Animator>();
    Author(animator, "_clips", std::vector<Asset<AnimationClip>>{nod});
    auto& player = gull.AddComponent<RandomStaticClipAnimationPlayer>();
    Author(player, "_animator", Ref<Animator>(animator));
    Author<IdlePlayer>(player, "_minTime", 1.f);
    Author<IdlePlayer>(player, "_maxTime", 1.f);
    Author<IdlePlayer>(player, "_animationsNames", List<std::string>{"nod"});
    Author<IdlePlayer>(player, "_animationsAudios", List<Asset<AudioClip>>{Tone(3, "cry")});
    Author<IdlePlayer>(player, "_returnToBaseStatic", true);
    Author<IdlePlayer>(player, "_baseStaticAnimName", std::string("nod"));
    Author<IdlePlayer>(player, "_baseStaticAnimAudio", Tone(1, "hum"));
    const auto heard = [&] {
        std::string names;
        for (const auto& source : system->EffectSources())
            if (source->IsPlaying()) names += source->Clip()->Name() + " ";
        return names;
    };
    gull.SetActive(true);
    Listen(0.5f);
    EXPECT_EQ(heard(), "hum ");
    Listen(1);
    EXPECT_EQ(heard(), "cry ") << "it doesn't rest any more";
    Listen(1);
    EXPECT_THAT(heard(), testing::HasSubstr("cry")) << "though it rests again";
    EXPECT_THAT(heard(), testing::HasSubstr("hum"));
    gull.SetActive(false);
    Listen(0.1f);
    EXPECT_EQ(heard(), "");
}

TEST_F(AudioSystemTest, SurroundingsEndWithTheirSceneAndTheMenuSilencesAllButMusic) {
    Begin();
    system->PlayEnvironmentSound(Tone(3), true);
    system->PlayEffectSound(Tone(3));
    SceneTransition::OnSceneLoadBegun("rm_quay");
    EXPECT_EQ(system->EnvironmentSources()[0]->Clip(), nullptr);
    EXPECT_TRUE(Effect(0).IsPlaying());
    SceneTransition::OnSceneLoadBegun("MainMenuPort");
    EXPECT_FALSE(Effect(0).IsPlaying());
}

TEST_F(AudioSystemTest, SharedSoundsAreFoundByTheirKey) {
    const Asset<AudioPack> pack = std::make_shared<AudioPack>();
    pack->audioInfos = {{CommonSounds::hint, Tone(1, "hint")}, {CommonSounds::win_mg, Tone(1, "win")}};
    Author(*system, "_audioPack", pack);
    Begin();
    Report::Capture reports;
    system->PlayEffectSound(CommonSounds::win_mg);
    EXPECT_EQ(Effect(0).Clip()->Name(), "win");
    system->PlayEffectSound(CommonSounds::logo_animation);
    EXPECT_TRUE(reports.Has("Null clip passed to effect_2"));

    ForcePlayAudio& bell = World::Get().Create("bell").AddComponent<ForcePlayAudio>();
    Author(bell, "_selectedSource", SelectedAudioSource::Voice);
    Author(bell, "_setAudio", Tone(1, "bell"));
    engine.Frame(0.1f);
    EXPECT_EQ(system->VoiceSource().Clip()->Name(), "bell");
}

// It hums on when it is switched off.
TEST_F(AudioSystemTest, ALampThatIsSwitchedOnAgainHumsOnce) {
    Begin();
    SceneObject& lamp = World::Get().Create("lamp");
    lamp.SetActive(false);
    auto& hum = lamp.AddComponent<ForcePlayAudio>();
    Author(hum, "_onEnable", true);
    Author(hum, "_isLooping", true);
    Author(hum, "_setAudio", Tone(0.5f));
    for (int i = 0; i < 3; ++i) {
        lamp.SetActive(true);
        Listen(0.1f);
        lamp.SetActive(false);
    }
    EXPECT_TRUE(Effect(0).IsPlaying());
    EXPECT_FALSE(Effect(1).IsPlaying());
}

TEST_F(AudioSystemTest, AClickPlaysOneOfItsSoundsWithinTheGivenRange) {
    Begin();
    auto& click = World::Get().Create("cat").AddComponent<OnClickPlayRandomSound>();
    Author(click, "_sounds", SoundList{{Tone(0.1f)}});
    Author(click, "_minPitch", 0.5f);
    Author(click, "_maxPitch", 0.6f);
    engine.Frame(0.1f);
    click.OnPointerClick({});
    EXPECT_FALSE(Effect(0).IsPlaying()) << "it waits for the press";
    click.OnPointerDown({});
    EXPECT_EQ(Effect(0).Pitch(), 1) << "the range counts only when chance is wanted";
}

TEST_F(AudioSystemTest, ALoadedClipIsKeptForAllWhoHoldIt) {
    Begin();
    PreloadedAudioController& loader = system->PreloadedAudioController();
    const Asset<AudioClip> clip = Tone(8);
    const int first = 1, second = 2;
    std::string answers;
    loader.LoadClip(clip, &first, [&] { answers += "dropped "; });
    loader.LoadClip(clip, &second, [&] { answers += "second "; });
    loader.LoadClip(clip, &first, [&] { answers += "first "; });
    EXPECT_EQ(answers, "");
    Listen(0.2f);
    EXPECT_EQ(answers, "first second ");
    loader.LoadClip(clip, &first, [&] { answers += "again"; });
    EXPECT_EQ(answers, "first second again");
    loader.TryReleaseClip(clip, &first);
    EXPECT_EQ(clip->LoadState(), AudioClip::State::Loaded);
    loader.TryReleaseClip(clip, &second);
    EXPECT_EQ(clip->LoadState(), AudioClip::State::Unloaded);

    Report::Capture reports;
    std::filesystem::remove(_folder / "tone.wav");
    loader.LoadClip(clip, &first, [&] { answers = "can't be"; });
    Listen(0.2f);
    EXPECT_EQ(answers, "first second again");
    EXPECT_EQ(reports.Count("tone.wav"), 1);
}

TEST_F(AudioSystemTest, EverySharedSoundIsThere) {
    const Asset<AudioPack> pack = Assets::Get().Load<AudioPack>("AudioPack");
    ASSERT_TRUE(pack);
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<CommonSounds>>([&](auto key) {
        const bool isThere = std::any_of(pack->audioInfos.begin(), pack->audioInfos.end(),
                                         [&](const AudioInfo& info) { return info.key == key.value && info.clip; });
        EXPECT_TRUE(isThere) << key.name;
    });
}

TEST_F(AudioSystemTest, ControlsSoundWhenTheyAreUsed) {
    Begin();
    SceneObject& object = World::Get().Create("option");
    object.SetActive(false);
    Toggle& toggle = object.AddComponent<Toggle>();
    auto& toggleSound = object.AddComponent<UIAudioToggle>();
    Author(toggleSound, "_selectedClip", Tone(1, "on"));
    Author(toggleSound, "_deselectClip", Tone(1, "off"));
    Author(toggleSound, "_enableCustomDeselect", true);
    Slider& slider = object.AddComponent<Slider>();
    auto& sliderSound = object.AddComponent<UIAudioSlider>();
    Author(sliderSound, "_valueChangeSound", Tone(1, "slide"));
    Author(sliderSound, "_enableSliderValueChangeSound", true);
    object.SetActive(true);

    slider.SetValue(0.5f);
    EXPECT_EQ(Effect(0).Clip()->Name(), "slide");
    slider.SetValue(0.7f);
    EXPECT_FALSE(Effect(1).IsPlaying()) << "one sound of a moving slider at a time";
    toggle.SetOn(true);
    EXPECT_EQ(Effect(1).Clip()->Name(), "on");
    system->StopAllEffects();
    toggle.SetOn(false);
    EXPECT_EQ(Effect(0).Clip()->Name(), "off");

    Report::Capture reports;
    World::Get().Create("plank").AddComponent<UIAudioButton>();
    EXPECT_TRUE(reports.Has("plank has no Button component"));
}
