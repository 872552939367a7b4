#pragma once

#include "engine/assets/assets.h"
#include "engine/objects/component.h"
#include "engine/sound/audio_clip.h"

#include <boost/describe/class.hpp>

class SoundStream;

// Plays one clip at a time. A clip that isn't loaded yet is loaded first. A sound that ends by itself
// leaves the position at the clip's length; one that is stopped leaves it at 0.
class AudioSource final : public Component {
    BOOST_DESCRIBE_CLASS(AudioSource, (Component), (Play, Stop, Pause, Resume, SetVolume), (),
                         (_clip, _volume, _pitch, _isLooping, _ignoresPause))

public:
    const Asset<AudioClip>& Clip() const { return _clip; }
    void SetClip(Asset<AudioClip> clip);  // another clip ends the present one
    float Volume() const { return _volume; }
    void SetVolume(float volume);
    float Pitch() const { return _pitch; }
    void SetPitch(float pitch);
    bool IsLooping() const { return _isLooping; }
    void SetLooping(bool looping);
    void SetIgnoresPause(bool ignores);

    void Play();  // from the beginning, or from the position set since the last stop
    void Stop();
    void HandTo(AudioSource& other);  // which plays it on without a gap
    void Pause() { SetPaused(true); }
    void Resume() { SetPaused(false); }

    bool IsPlaying() const { return _phase != Phase::Idle; }  // paused ones are busy, too
    bool IsPaused() const { return _isPaused; }
    float Position() const { return _position; }  // in seconds, as it stood when the frame began
    void SetPosition(float seconds);

protected:
    void OnDisabled() override { Stop(); }

private:
    friend class Sound;
    enum class Phase { Idle, Loading, Sounding };

    void SetPaused(bool paused);
    void Prepare();
    void Feed(float seconds);
    void Follow();
    void Begin();
    void End();
    void DropVoice();
    void Apply();

    Asset<AudioClip> _clip;
    float _volume = 1, _pitch = 1;
    bool _isLooping = false, _ignoresPause = false;

    Phase _phase = Phase::Idle;
    bool _isPaused = false;
    float _position = 0;
    unsigned _voice = 0;
    std::shared_ptr<SoundBuffer> _buffer;  // what the voice plays, even if the clip has been unloaded:
    std::shared_ptr<SoundStream> _stream;  // a short clip as a whole, a long one bit by bit
};
