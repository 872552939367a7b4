#include "core/sound/audio_system.h"

#include "core/scene_transition.h"
#include "core/settings.h"
#include "core/sound/sound_holder.h"
#include "engine/base/random.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"

#include <algorithm>
#include <set>

namespace {

constexpr float LoweringTime = 1, VoiceFadeTime = 0.5f, MusicFadeTime = 2;  // seconds
constexpr float LoweredPart = 0.5f;                                         // of the music's volume, under a voice
constexpr float EndMargin = 0.01f;  // seconds before its end a track counts as over

}  // namespace

// ---- life

void AudioSystem::OnCreated() {
    PersistentSingleton::OnCreated();
    _preloadedAudioController.emplace(*this);
    _realTimeSource->SetIgnoresPause(true);  // last: without one all else still sounds
}

void AudioSystem::OnEnabled() { SceneTransition::OnSceneLoadBegun.Add(this, &AudioSystem::OnSceneLoaded); }
void AudioSystem::OnDisabled() { SceneTransition::OnSceneLoadBegun.Remove(this, &AudioSystem::OnSceneLoaded); }

void AudioSystem::OnStarted() {
    if (Instance != this) return;  // a second one must not play along
    _musicSource->SetIgnoresPause(true);
    if (Settings::Instance) {
        const SoundSettings& settings = *Settings::Instance->SoundSettingsCurrent();
        AudioMusicVolume = static_cast<float>(settings.MusicVolume) / 100;
        AudioEffectsVolume = static_cast<float>(settings.EffectsVolume) / 100;
        AudioEnvironmentVolume = static_cast<float>(settings.EnvironmentVolume) / 100;
        AudioVoiceVolume = static_cast<float>(settings.VoiceVolume) / 100;
        _musicSource->SetVolume(AudioMusicVolume);
    }
    if (!_musicSource->IsPlaying()) PlayMusic(nullptr, false);
}

void AudioSystem::OnSceneLoaded(const std::string& sceneName) {
    StopAllEnvironments();
    if (sceneName != "MainMenuPort") return;
    StopAllEffects();
    StopSource(*_voiceSource);
}

Asset<AudioClip> AudioSystem::FindClip(CommonSounds key) const {
    if (_audioPack)
        for (const AudioInfo& info : _audioPack->audioInfos)
            if (info.key == key) return info.clip;
    return nullptr;
}

// ---- clips that sources wait for

std::vector<AudioSystem::Request>::iterator AudioSystem::RequestOf(const AudioSource& source) {
    return std::find_if(_requests.begin(), _requests.end(), [&](const Request& r) { return r.source == &source; });
}

void AudioSystem::Ask(AudioSource& source, const Asset<AudioClip>& clip, std::function<void()> play) {
    CancelRequest(source);
    _requests.push_back({&source, clip});
    _preloadedAudioController->LoadClip(clip, &source, [this, &source, clip, play = std::move(play)] {
        _requests.erase(RequestOf(source));
        if (&source == _musicSource) LetMusicFade();
        if (source.Clip() && source.Clip() != clip) ReleaseAudioClip(source);
        source.SetClip(clip);
        play();
    });
}

void AudioSystem::CancelRequest(AudioSource& source) {
    const auto request = RequestOf(source);
    if (request == _requests.end()) return;
    _preloadedAudioController->TryReleaseClip(request->clip, &source);
    _requests.erase(request);
}

// A source whose clip is still loading is taken, and so it is until the next frame answers what has been read.
bool AudioSystem::IsBusy(const AudioSource& source) {
    using enum AudioClip::State;
    const auto request = RequestOf(source);
    const auto state = request == _requests.end() ? Unloaded : request->clip->LoadState();
    return state == Loading || state == Loaded || source.IsPlaying();
}

AudioSource* AudioSystem::FirstIdle(const Sources& sources) {
    const auto idle = std::find_if(sources.begin(), sources.end(), [&](const auto& one) { return !IsBusy(*one); });
    return idle == sources.end() ? nullptr : idle->Get();
}

void AudioSystem::ReleaseAudioClip(AudioSource& source) {
    if (source.Clip()) _preloadedAudioController->TryReleaseClip(source.Clip(), &source);
    source.SetClip(nullptr);
}

// ---- effects and voice

void AudioSystem::PlaySoundOneShot(AudioSource& source, const Asset<AudioClip>& clip, bool isLoop, float volume,
                                   float pitch) {
    if (!clip) return Report::Warning("Null clip passed to " + source.Object().Name());
    Ask(source, clip, [this, &source, isLoop, volume, pitch] {
        if (&source == _voiceSource) _voiceFade.Kill();
        source.SetPitch(pitch);
        source.SetVolume(volume);
        source.SetLooping(isLoop);
        source.Play();
    });
}

void AudioSystem::PlayEffectSound(const Asset<AudioClip>& clip, bool isLoop, float volume, float pitch) {
    if (!Instance) return;
    const Sources& sources = Instance->_effectSources;
    AudioSource* idle = Instance->FirstIdle(sources);
    Instance->PlaySoundOneShot(idle ? *idle : *sources.front(), clip, isLoop,
                               volume == 1 ? Instance->AudioEffectsVolume : volume, pitch);
}

void AudioSystem::PlayEffectSound(CommonSounds key) {
    if (Instance) PlayEffectSound(Instance->FindClip(key));
}

void AudioSystem::PlayEnvironmentSound(const Asset<AudioClip>& clip, bool isLoop, float pitch) {
    if (!Instance) return;
    const Sources& sources = Instance->_environmentSources;
    AudioSource* idle = Instance->FirstIdle(sources);
    if (idle) Instance->_lastEnvironmentSource = idle;
    Instance->PlaySoundOneShot(idle ? *idle : *sources.front(), clip, isLoop, Instance->AudioEnvironmentVolume, pitch);
}

void AudioSystem::PlayRealTime(const Asset<AudioClip>& clip, bool isLoop, float volume, float pitch) {
    if (!Instance) return;
    Instance->PlaySoundOneShot(*Instance->_realTimeSource, clip, isLoop,
                               volume == 1 ? Instance->AudioEffectsVolume : volume, pitch);
}

void AudioSystem::PlayRealTime(CommonSounds key) {
    if (Instance) PlayRealTime(Instance->FindClip(key));
}

void AudioSystem::PlaySoundRandomly(const Asset<AudioClip>& clip, bool isPitchRandom, bool isVolumeRandom,
                                    bool isRealTime) {
    const float pitch = isPitchRandom ? 0.1f : 0;
    PlaySoundRandomly(clip, -pitch, pitch, isVolumeRandom ? 0.8f : 1, isRealTime);
}

void AudioSystem::PlaySoundRandomly(const Asset<AudioClip>& clip, float minPitch, float maxPitch, float minVolume,
                                    bool isRealTime) {
    if (!Instance) return;
    const float loudest = Instance->AudioEffectsVolume;
    const float volume = Random::Get().Range(loudest * minVolume, loudest);
    const float pitch = Random::Get().Range(1 + minPitch, 1 + maxPitch);
    if (isRealTime)
        PlayRealTime(clip, false, volume, pitch);
    else
        PlayEffectSound(clip, false, volume, pitch);
}

void AudioSystem::PlayVoice(const Asset<AudioClip>& clip, bool isFadingMusic) {
    if (!Instance) return;
    AudioSystem& audio = *Instance;
    audio.PlaySoundOneShot(*audio._voiceSource, clip, false, audio.AudioVoiceVolume, 1);
    if (!isFadingMusic) return;
    audio._lowering.Stop();
    audio._lowering = audio.StartRoutine(audio.LowerMusic());
}

Routine AudioSystem::LowerMusic() {
    Tween::Volume(_musicSource, AudioMusicVolume * LoweredPart, LoweringTime).Ease(Ease::SineIn);
    co_await Until{[this] { return !IsBusy(*_voiceSource); }};
    Tween::Volume(_musicSource, AudioMusicVolume, LoweringTime).Ease(Ease::SineIn);
}

// ---- music

void AudioSystem::PlayMusic(Asset<AudioClip> clip, bool isLooping) {
    if (!clip && _musicClips.empty()) return;
    if (clip && isLooping) _musicClips.clear();
    _autoplay.Stop();
    _lastMusicClip = clip ? std::move(clip) : NextMusicClip();
    _autoplay = StartRoutine(Autoplay(_lastMusicClip, isLooping));
}

// Any but the last one, if there is another.
Asset<AudioClip> AudioSystem::NextMusicClip() const {
    Clips others = _musicClips;
    std::erase(others, _lastMusicClip);
    if (others.empty()) return _musicClips.front();
    return others[Random::Get().Range(0, static_cast<int>(others.size()))];
}

// The former track sounds until this one is loaded.
Routine AudioSystem::Autoplay(Asset<AudioClip> clip, bool isLooping) {
    do {
        Ask(*_musicSource, clip, [this] {
            _musicSource->Play();
            _musicSource->SetVolume(AudioMusicVolume);
        });
        co_await Until{[this] { return RequestOf(*_musicSource) == _requests.end(); }};
        co_await Until{[this] {
            const Asset<AudioClip>& playing = _musicSource->Clip();
            return !playing || _musicSource->Position() > playing->Length() - EndMargin;
        }};
    } while (isLooping);
    _autoplay = {};
    PlayMusic(nullptr, false);
}

void AudioSystem::LetMusicFade() {
    if (!_formerMusicSource || !_musicSource->IsPlaying()) return;
    _musicFade.Kill();
    _musicSource->HandTo(*_formerMusicSource);
    _musicFade = Tween::Volume(_formerMusicSource, 0, MusicFadeTime).Unscaled().OnComplete([this] {
        _formerMusicSource->SetClip(nullptr);
    });
}

void AudioSystem::ChangeMusicList(SoundHolder& soundHolder) {
    _lastPassedHolder = soundHolder;
    ChangeMusicList(soundHolder.AudioClips());
}

void AudioSystem::ChangeMusicList(const Clips& clips) {
    const std::set<Asset<AudioClip>> wanted(clips.begin(), clips.end()),
        present(_musicClips.begin(), _musicClips.end());
    const auto common =
        std::count_if(wanted.begin(), wanted.end(), [&](const auto& clip) { return present.count(clip); });
    if (clips.size() == _musicClips.size() && common == std::ssize(clips)) return;
    _musicClips = clips;
    if (!_musicSource->IsPlaying() || !wanted.count(_musicSource->Clip())) PlayMusic(nullptr, false);
}

void AudioSystem::SwapMusicClips(const Clips& clips, bool waitForComplete) {
    _storedMusicClips = _musicClips;
    if (!waitForComplete) StopAllMusic();
    ChangeMusicList(clips);
}

void AudioSystem::ReturnToInitialList(bool waitForComplete) {
    if (!_storedMusicClips) return;
    if (!waitForComplete) StopAllMusic();
    ChangeMusicList(*_storedMusicClips);
}

void AudioSystem::PlayLastSoundHolder() {
    if (_lastPassedHolder) _lastPassedHolder->PassClips();
}

void AudioSystem::StopAutoplayMusic() {
    _autoplay.Stop();
    _autoplay = {};
}

// ---- stopping and pausing

void AudioSystem::StopEnvironment(const Asset<AudioClip>& clip) {
    if (_lastEnvironmentSource) StopSound(*_lastEnvironmentSource, clip);
}

void AudioSystem::StopEffect(const Asset<AudioClip>& clip) {
    if (!Instance) return;
    for (const Ref<AudioSource>& source : Instance->_effectSources) Instance->StopSound(*source, clip);
}

void AudioSystem::StopAllEffects() {
    if (Instance) Instance->StopAllSources(Instance->_effectSources);
}

void AudioSystem::StopAllVoices(bool smoothing) {
    if (Instance) Instance->StopSource(*Instance->_voiceSource, smoothing);
}

void AudioSystem::StopSound(AudioSource& source, const Asset<AudioClip>& clip) {
    const auto request = RequestOf(source);
    if (request != _requests.end() && (!clip || request->clip == clip)) CancelRequest(source);
    if (source.Clip() && (!clip || source.Clip() == clip)) ReleaseAudioClip(source);
}

void AudioSystem::StopSource(AudioSource& source, bool smoothing) {
    if (smoothing)
        StopSourceFaded(source);
    else
        StopSound(source, nullptr);
}

// A sound that begins meanwhile is not touched.
void AudioSystem::StopSourceFaded(AudioSource& source) {
    CancelRequest(source);
    _voiceFade.Kill();
    _voiceFade = Tween::Volume(source, 0, VoiceFadeTime);
    _voiceFade.OnComplete([this, &source, clip = source.Clip()] {
        if (clip) StopSound(source, clip);
        source.SetVolume(AudioVoiceVolume);
    });
}

void AudioSystem::StopAllSources(const Sources& sources, bool smoothing) {
    for (const Ref<AudioSource>& source : sources) StopSource(*source, smoothing);
}

void AudioSystem::StopAllMusic() {
    StopAutoplayMusic();
    StopSource(*_musicSource);
    if (_formerMusicSource) _formerMusicSource->SetClip(nullptr);
}

std::vector<AudioSource*> AudioSystem::AllSources() const {
    std::vector<AudioSource*> all = {_musicSource.Get(), _voiceSource.Get(), _realTimeSource.Get(),
                                     _formerMusicSource.Get()};
    for (const Sources* pool : {&_effectSources, &_environmentSources})
        for (const Ref<AudioSource>& source : *pool) all.push_back(source.Get());
    std::erase(all, nullptr);
    return all;
}

void AudioSystem::Pause() {
    for (AudioSource* source : AllSources()) source->Pause();
}

void AudioSystem::UnPause() {
    for (AudioSource* source : AllSources()) source->Resume();
}

REGISTER_COMPONENT(AudioSystem);
