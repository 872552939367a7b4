/*
 * Plays one clip through an OpenAL voice. Play enters the source in Sound's list and asks the clip
 * to load; the voice is made at once if the clip is ready, otherwise by Follow in a later frame.
 * Setters only change fields, which Apply then carries over to the voice if there is one. Short
 * clips play from the buffer they share with the clip, long ones from a stream that Feed keeps
 * filled. End takes the source off the list again but leaves its position.
 */
#include "engine/sound/audio_source.h"

#include "engine/reflection/register.h"
#include "engine/sound/sound.h"
#include "engine/sound/sound_device.h"
#include "engine/sound/sound_stream.h"

#include <AL/al.h>
#include <algorithm>
#include <utility>

void AudioSource::SetClip(Asset<AudioClip> clip) {
    if (clip == _clip) return;
    Stop();
    _clip = std::move(clip);
}

void AudioSource::SetVolume(float volume) {
    _volume = volume;
    Apply();
}

void AudioSource::SetPitch(float pitch) {
    _pitch = pitch;
    Apply();
}

void AudioSource::SetLooping(bool looping) {
    const bool isNews = looping != std::exchange(_isLooping, looping);
    if (_stream && isNews) return SetPosition(_position);  // its next beginning may already be under way
    Apply();
}

void AudioSource::SetIgnoresPause(bool ignores) {
    _ignoresPause = ignores;
    Apply();
}

void AudioSource::Play() {
    // A playing source starts over from 0, an idle one from the position it was given.
    if (IsPlaying()) Stop();
    if (!_clip || !IsActiveAndEnabled()) return;
    // A sound that ran out leaves its position at the end, so playing it again starts at the
    // beginning.
    if (_position >= _clip->Length()) _position = 0;
    Sound::Get()._sources.push_back(this);
    Prepare();
    if (_clip->LoadState() == AudioClip::State::Loaded) Begin();
}

// Also when the device has gone: begins again at the same position as soon as there is another.
void AudioSource::Prepare() {
    _phase = Phase::Loading;
    _clip->Load();
}

void AudioSource::Stop() {
    End();
    _position = 0;
}

void AudioSource::HandTo(AudioSource& other) {
    other.SetClip(_clip);
    // SetClip returns early for the same clip, so this is what frees the other's voice and takes
    // it off the list before it gets this one's place.
    other.Stop();
    if (!IsPlaying()) return;
    other._volume = _volume;
    other._pitch = _pitch;
    other._isLooping = _isLooping;
    other._ignoresPause = _ignoresPause;
    other._phase = std::exchange(_phase, Phase::Idle);
    other._isPaused = std::exchange(_isPaused, false);
    other._position = std::exchange(_position, 0);
    other._voice = std::exchange(_voice, 0);
    other._buffer = std::exchange(_buffer, nullptr);
    other._stream = std::exchange(_stream, nullptr);
    std::replace(Sound::Get()._sources.begin(), Sound::Get()._sources.end(), this, &other);
}

void AudioSource::SetPaused(bool paused) {
    _isPaused = paused && IsPlaying();
    Apply();
}

void AudioSource::SetPosition(float seconds) {
    _position = std::clamp(seconds, 0.f, _clip ? _clip->Length() : 0.f);
    // A stream can't be moved: it is dropped, and Begin makes a new one that starts at the
    // position.
    if (_stream) {
        DropVoice();
        return Begin();
    }
    // The very end is no place to play from: the last sample is.
    if (_voice) alSourcef(_voice, AL_SEC_OFFSET, std::min(_position, _clip->Length() - 1.f / _clip->Rate()));
}

// Called at the beginning of every frame while there is something to play: before its sound is made, and after.
void AudioSource::Feed(float seconds) {
    if (!_stream) return;
    // In 0.1 seconds at pitch 2 the voice uses up 0.2 seconds of samples.
    _stream->Feed(_voice, seconds * _pitch, _isLooping);
    Apply();
}

void AudioSource::Follow() {
    if (_phase == Phase::Loading) {
        const AudioClip::State state = _clip->LoadState();
        if (state == AudioClip::State::Loaded) Begin();
        if (state == AudioClip::State::Failed) End();
        return;
    }
    ALint state;
    alGetSourcei(_voice, AL_SOURCE_STATE, &state);
    if (state == AL_STOPPED) {
        if (_stream && !_stream->IsOver(_isLooping)) return;  // more is on its way
        End();
        // After End, which doesn't touch the position.
        _position = _clip->Length();
    } else if (_stream) {
        if (state == AL_PLAYING) _position = _stream->Position(_voice);
    } else {
        alGetSourcef(_voice, AL_SEC_OFFSET, &_position);
    }
}

void AudioSource::Begin() {
    // A clip can count as loaded although its device didn't open; it then has no buffer to play.
    if (!_clip->_device->IsOpen()) return End();
    Sound::Get().SetVolume(Sound::Get().Volume());  // the device may be new
    alGenSources(1, &_voice);
    alSourcei(_voice, AL_SOURCE_RELATIVE, AL_TRUE);
    _phase = Phase::Sounding;
    if (_clip->LoadsInBackground()) {
        _stream =
            std::make_shared<SoundStream>(_clip->_file, _clip->_frames, _clip->Channels(), _clip->Rate(), _position);
    } else {
        _buffer = _clip->_buffer;
        alSourcei(_voice, AL_BUFFER, static_cast<ALint>(_buffer->Name()));
        // Moves the new voice before Apply starts it. There is no stream here, so this doesn't
        // come back to Begin.
        SetPosition(_position);
    }
    Apply();
}

void AudioSource::End() {
    if (_phase == Phase::Idle) return;
    DropVoice();
    _phase = Phase::Idle;
    _isPaused = false;
    std::erase(Sound::Get()._sources, this);
}

void AudioSource::DropVoice() {
    // OpenAL won't delete a buffer that a source still holds, so the voice goes first.
    if (_voice) alDeleteSources(1, &_voice);
    _voice = 0;
    SoundBuffer::Drop(_buffer);
    _stream.reset();
}

// Makes the voice what the fields say.
void AudioSource::Apply() {
    if (!_voice) return;
    // OpenAL refuses negative values; the fields keep them as they were set.
    alSourcef(_voice, AL_GAIN, std::max(0.f, _volume));
    alSourcef(_voice, AL_PITCH, std::max(0.f, _pitch));
    // With a stream this would repeat what is queued; Feed passes the wish to loop on instead.
    alSourcei(_voice, AL_LOOPING, _isLooping && !_stream);
    ALint state;
    alGetSourcei(_voice, AL_SOURCE_STATE, &state);
    const bool isSilenced = _isPaused || (Sound::Get().IsPaused() && !_ignoresPause);
    if (isSilenced && state == AL_PLAYING) alSourcePause(_voice);
    // A stopped voice isn't started here, or a sound that ran out would begin again before Follow
    // notices its end.
    if (!isSilenced && (state == AL_INITIAL || state == AL_PAUSED)) alSourcePlay(_voice);
}

REGISTER_COMPONENT(AudioSource);
