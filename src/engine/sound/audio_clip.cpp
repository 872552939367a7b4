/*
 * Opens sound files and reads their samples on a thread of their own. Opening only looks at the
 * header; Load starts the thread, which runs Prepare and publishes its result through the atomic
 * state that LoadState asks for. A short clip ends up with a buffer that can be played again and
 * again, a long one only with the knowledge that it is readable.
 */
#include "engine/sound/audio_clip.h"

#include "engine/assets/assets.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/sound/sound.h"
#include "engine/sound/sound_device.h"
#include "engine/sound/sound_stream.h"

namespace {

constexpr float ShortClip = 6;                // seconds
constexpr sf_count_t MostFrames = 1LL << 32;  // a day; a file without its end claims far more

}  // namespace

std::shared_ptr<AudioClip> AudioClip::Open(std::string name, const std::filesystem::path& file) {
    const SndfileHandle sound(file.c_str());
    const bool isWhole = sound.frames() > 0 && sound.frames() < MostFrames;
    if (sound.error() || !isWhole || sound.channels() > 2) {
        Report::Error("Sound " + file.string() + " can't be used: " +
                      (sound.error() ? sound.strError()
                       : isWhole     ? "it has more than two channels"
                                     : "it is empty or its end is missing"));
        return nullptr;
    }
    const std::shared_ptr<AudioClip> clip(new AudioClip);
    clip->_name = std::move(name);
    clip->_file = file;
    clip->_frames = sound.frames();
    clip->_rate = sound.samplerate();
    clip->_channels = sound.channels();
    return clip;
}

// A clip of exactly six seconds still counts as short.
bool AudioClip::LoadsInBackground() const { return Length() > ShortClip; }

// While time is turned by hand a load takes one frame, that of a short clip none, however busy the machine is.
AudioClip::State AudioClip::LoadState() const {
    // A long clip asked for in frame 10 may still be loading in frame 10, but from frame 11 on
    // this waits for it.
    const bool mustBeDone = !LoadsInBackground() || Clock::Get().Frame() > _askedInFrame;
    if (_state == State::Loading && !Clock::Get().IsLive() && mustBeDone) _state.wait(State::Loading);
    return _state;
}

void AudioClip::Load() {
    const auto& device = Sound::Get()._device;
    if ((_state == State::Loading || _state == State::Loaded) && _device == device) return;
    // Assigning an empty jthread joins the old one, so nothing still uses the device or buffer
    // when they change.
    _loader = {};
    _device = device;
    // Set before the thread starts, or it could overwrite the thread's result.
    _state = State::Loading;
    _askedInFrame = Clock::Get().Frame();
    _loader = std::jthread([this, isHeard = Sound::Get().IsHeard()] { Prepare(isHeard); });
}

void AudioClip::Unload() {
    // Short clips keep their samples.
    if (!LoadsInBackground()) return;
    _loader = {};
    _state = State::Unloaded;
}

// Of a long clip the first sample tells whether it can be played.
void AudioClip::Prepare(bool isHeard) {
    const std::int64_t frames = LoadsInBackground() ? 1 : _frames;
    std::vector<std::int16_t> samples;
    if (isHeard) {
        SndfileHandle sound(_file.c_str());
        if (!sound.error()) samples = ReadSamples(sound, frames);
        if (samples.empty()) Report::Error("Sound " + _file.string() + " couldn't be read: " + sound.strError());
    } else {
        // Where nothing is heard, silence stands in for the samples and the file isn't read.
        samples.resize(static_cast<std::size_t>(frames * _channels));
    }
    _buffer.reset();
    if (!samples.empty() && _device->Open() && !LoadsInBackground())
        _buffer = std::make_shared<SoundBuffer>(_device, _channels, _rate, samples);
    // Comes after the buffer is set: whoever sees Loaded may use the buffer without a lock.
    _state = samples.empty() ? State::Failed : State::Loaded;
    _state.notify_all();
}

std::vector<float> AudioClip::ReadWhole() const {
    SndfileHandle sound(_file.c_str());
    return ReadFrames(sound, _frames);
}

REGISTER_ASSET_LOADER(AudioClip, AudioClip::Open, ".ogg", ".wav");
