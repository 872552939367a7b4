#pragma once

#include "core/singleton.h"
#include "core/sound/audio_pack.h"
#include "core/sound/preloaded_audio_controller.h"
#include "engine/animation/tween.h"
#include "engine/base/list.h"
#include "engine/sound/audio_source.h"

#include <optional>

class SoundHolder;

enum class SelectedAudioSource { Effects, Environment, Music, Voice };
BOOST_DESCRIBE_ENUM(SelectedAudioSource, Effects, Environment, Music, Voice)

// The one player of the game's sounds: music that goes on by itself from a playlist, a voice that lowers it,
// pools of sources for effects and surroundings, and one source that sounds in a pause, too. It lives as long
// as the game. Every sound waits until its clip is loaded, unless it is stopped first.
class AudioSystem final : public PersistentSingleton<AudioSystem> {
    BOOST_DESCRIBE_CLASS(AudioSystem, (PersistentSingleton<AudioSystem>), (Pause, UnPause, StopAllMusic), (),
                         (_musicSource, _formerMusicSource, _voiceSource, _effectSources, _environmentSources,
                          _musicClips, _realTimeSource, _audioPack))

public:
    using Clips = std::vector<Asset<AudioClip>>;
    using Sources = List<Ref<AudioSource>>;

    // From 0 to 1; the options write them.
    float AudioMusicVolume = 0, AudioEffectsVolume = 0, AudioEnvironmentVolume = 0, AudioVoiceVolume = 0;

    AudioSource& MusicSource() const { return *_musicSource; }
    AudioSource& VoiceSource() const { return *_voiceSource; }
    AudioSource& RealTimeSource() const { return *_realTimeSource; }
    const Sources& EffectSources() const { return _effectSources; }
    const Sources& EnvironmentSources() const { return _environmentSources; }
    ::PreloadedAudioController& PreloadedAudioController() { return *_preloadedAudioController; }
    Asset<AudioClip> FindClip(CommonSounds key) const;

    // Effects. A volume of exactly 1 stands for the one in the options. Static ones do nothing where there is no
    // audio system, as in most tests.
    static void PlayEffectSound(const Asset<AudioClip>& clip, bool isLoop = false, float volume = 1, float pitch = 1);
    static void PlayEffectSound(CommonSounds key);
    static void PlayEnvironmentSound(const Asset<AudioClip>& clip, bool isLoop, float pitch = 1);
    static void PlayRealTime(const Asset<AudioClip>& clip, bool isLoop = false, float volume = 1, float pitch = 1);
    static void PlayRealTime(CommonSounds key);
    static void PlaySoundRandomly(const Asset<AudioClip>& clip, bool isPitchRandom, bool isVolumeRandom,
                                  bool isRealTime);
    static void PlaySoundRandomly(const Asset<AudioClip>& clip, float minPitch, float maxPitch, float minVolume,
                                  bool isRealTime);
    static void PlayVoice(const Asset<AudioClip>& clip, bool isFadingMusic);
    void PlaySoundOneShot(AudioSource& source, const Asset<AudioClip>& clip, bool isLoop, float volume, float pitch);

    // Music. Without a clip it is another one of the playlist; a looping clip replaces the playlist.
    void PlayMusic(Asset<AudioClip> clip, bool isLooping);
    void ChangeMusicList(SoundHolder& soundHolder);
    void ChangeMusicList(const Clips& clips);  // what plays plays on if it is in the new list, too
    void SwapMusicClips(const Clips& clips, bool waitForComplete);
    void ReturnToInitialList(bool waitForComplete);
    void PlayLastSoundHolder();
    void StopAutoplayMusic();  // nothing follows the present track
    void ResumeAutoplayMusic() { PlayMusic(nullptr, false); }

    // Without a clip, whatever plays there.
    void StopMusic(const Asset<AudioClip>& clip) { StopSound(*_musicSource, clip); }
    void StopVoice(const Asset<AudioClip>& clip) { StopSound(*_voiceSource, clip); }
    void StopEnvironment(const Asset<AudioClip>& clip);  // on the source that was taken last
    static void StopEffect(const Asset<AudioClip>& clip);
    void StopSound(AudioSource& source, const Asset<AudioClip>& clip);
    void StopSource(AudioSource& source, bool smoothing = false);
    void StopSourceFaded(AudioSource& source);
    void StopAllSources(const Sources& sources, bool smoothing = false);
    void StopAllMusic();
    static void StopAllVoices(bool smoothing);
    static void StopAllEffects();
    void StopAllEnvironments() { StopAllSources(_environmentSources); }
    void ReleaseAudioClip(AudioSource& source);

    void Pause();
    void UnPause();

    void OnSceneLoaded(const std::string& sceneName);  // the change to this scene has begun

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnStarted() override;
    void OnDisabled() override;

private:
    struct Request {  // a clip that a source waits for
        AudioSource* source;
        Asset<AudioClip> clip;
    };

    std::vector<Request>::iterator RequestOf(const AudioSource& source);
    void Ask(AudioSource& source, const Asset<AudioClip>& clip, std::function<void()> play);
    void CancelRequest(AudioSource& source);
    bool IsBusy(const AudioSource& source);
    AudioSource* FirstIdle(const Sources& sources);
    std::vector<AudioSource*> AllSources() const;
    Asset<AudioClip> NextMusicClip() const;
    Routine Autoplay(Asset<AudioClip> clip, bool isLooping);
    Routine LowerMusic();
    void LetMusicFade();

    Ref<AudioSource> _musicSource, _voiceSource, _realTimeSource;
    Ref<AudioSource> _formerMusicSource;          // on which a track fades away while the next one begins
    Sources _effectSources, _environmentSources;  // the first one serves when all are busy
    Clips _musicClips;
    Asset<AudioPack> _audioPack;

    std::optional<::PreloadedAudioController> _preloadedAudioController;
    std::vector<Request> _requests;
    Ref<AudioSource> _lastEnvironmentSource;
    Asset<AudioClip> _lastMusicClip;
    std::optional<Clips> _storedMusicClips;
    Ref<SoundHolder> _lastPassedHolder;
    RoutineHandle _autoplay, _lowering;
    Tween _voiceFade, _musicFade;
};
