/*
 * Turns each frame's time into sound. Advance() feeds every source first, then has a silent device
 * render the frame, and only then lets the sources follow. Speakers play by themselves, so
 * LastFrame() stays empty there.
 */
#include "engine/sound/sound.h"

#include "engine/sound/audio_source.h"
#include "engine/sound/sound_device.h"

#include <AL/al.h>

Sound::Sound() : _device(std::make_shared<SoundDevice>()) {}
Sound::~Sound() = default;

void Sound::SetVolume(float volume) {
    _volume = volume;
    if (_device->IsOpen()) alListenerf(AL_GAIN, volume);
}

void Sound::SetPaused(bool paused) {
    _isPaused = paused;
    for (AudioSource* source : _sources) source->Apply();
}

void Sound::Advance(float seconds) {
    _lastFrame.clear();
    if (_sources.empty()) return;
    if (_device->IsLost()) Reopen();
    for (AudioSource* source : _sources) source->Feed(seconds);
    if (_device->IsOpen() && _device->IsSilent()) {
        // The fraction is owed to the next frame: 1/64 of a second is 689.0625 samples, so 689 are
        // made and 0.0625 is carried over.
        _owedSamples += static_cast<double>(seconds) * Rate;
        const int count = static_cast<int>(_owedSamples);
        _owedSamples -= count;
        _lastFrame.resize(2 * static_cast<std::size_t>(count));
        _device->Render(_lastFrame);
    }
    _followed = _sources;  // ended ones leave the list
    for (AudioSource* source : _followed) source->Follow();
}

// The speakers were unplugged: everything goes on where it was, on whatever there is now.
void Sound::Reopen() {
    // Voices belong to the old device, so they go before it is replaced.
    for (AudioSource* source : _sources) source->DropVoice();
    _device = std::make_shared<SoundDevice>();
    for (AudioSource* source : _sources) source->Prepare();
}
