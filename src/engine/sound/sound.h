#pragma once

#include "engine/base/service.h"

#include <memory>
#include <span>
#include <vector>

class AudioSource;
class SoundDevice;

// Everything heard goes through here. In the running game it comes out of the speakers; without any, and
// wherever the clock is turned by hand, each frame makes exactly its own stretch of sound, so that
// positions and endings follow the game's clock either way.
class Sound : public Service<Sound> {
public:
    Sound();
    ~Sound();

    float Volume() const { return _volume; }
    void SetVolume(float volume);
    bool IsPaused() const { return _isPaused; }
    void SetPaused(bool paused);  // silences every source that does not ignore it

    // Where nobody listens sounds take as long as ever, but their files aren't read: a third less time for most tests.
    void SetHeard(bool isHeard) { _isHeard = isHeard; }
    bool IsHeard() const { return _isHeard; }

    void Advance(float seconds);
    std::span<const float> LastFrame() const { return _lastFrame; }  // interleaved stereo; empty on speakers

    static constexpr int Rate = 44100;

private:
    friend class AudioClip;
    friend class AudioSource;

    void Reopen();

    std::shared_ptr<SoundDevice> _device;  // opened with the first clip
    std::vector<AudioSource*> _sources;    // those that hold a voice of the device
    std::vector<AudioSource*> _followed;   // in this frame, whatever leaves the list above
    std::vector<float> _lastFrame;
    double _owedSamples = 0;
    float _volume = 1;
    bool _isPaused = false, _isHeard = true;
};
