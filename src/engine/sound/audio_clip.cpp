#include "engine/sound/audio_clip.h"

#include "engine/assets/assets.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/sound/sound.h"
#include "engine/sound/sound_device.h"

#include <algorithm>
#include <cmath>
#include <sndfile.hh>

namespace {

constexpr float ShortClip = 6;  // seconds

}  // namespace

std::shared_ptr<AudioClip> AudioClip::Open(std::string name, const std::filesystem::path& file) {
    const SndfileHandle sound(file.c_str());
    const bool isCut = sound.frames() == SF_COUNT_MAX;  // without its last bytes nobody knows how long it is
    if (sound.error() || sound.frames() <= 0 || isCut || sound.channels() > 2) {
        Report::Error("Sound " + file.string() + " can't be used: " +
                      (sound.error() ? sound.strError() : "it is empty, cut off or has more than two channels"));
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

bool AudioClip::LoadsInBackground() const { return Length() > ShortClip; }

// While time is turned by hand a load takes one frame, that of a short clip none, however busy the machine is.
AudioClip::State AudioClip::LoadState() const {
    const bool mustBeDone = !LoadsInBackground() || Clock::Get().Frame() > _askedInFrame;
    if (_state == State::Loading && !Clock::Get().IsLive() && mustBeDone) _state.wait(State::Loading);
    return _state;
}

void AudioClip::Load() {
    const auto& device = Sound::Get()._device;
    if ((_state == State::Loading || _state == State::Loaded) && _device == device) return;
    _decoder = {};
    _device = device;
    _state = State::Loading;
    _askedInFrame = Clock::Get().Frame();
    _decoder = std::jthread([this](const std::stop_token& unwanted) { Decode(unwanted); });
}

void AudioClip::Unload() {
    if (!LoadsInBackground()) return;
    _decoder = {};
    SoundBuffer::Drop(_buffer);
    _state = State::Unloaded;
}

void AudioClip::Decode(const std::stop_token& unwanted) {
    const std::vector<std::int16_t> samples = ReadSamples(unwanted);
    _buffer.reset();
    if (!samples.empty() && _device->Open())
        _buffer = std::make_shared<SoundBuffer>(_device, _channels, _rate, samples);
    _state = samples.empty() && !unwanted.stop_requested() ? State::Failed : State::Loaded;
    _state.notify_all();
}

std::vector<std::int16_t> AudioClip::ReadSamples(const std::stop_token& unwanted) const {
    SndfileHandle sound(_file.c_str());
    std::vector<float> block(16384);
    std::vector<std::int16_t> samples;
    samples.reserve(static_cast<std::size_t>(_frames * _channels));
    while (!unwanted.stop_requested()) {
        const auto count = sound.read(block.data(), static_cast<sf_count_t>(block.size()));
        if (count <= 0) break;
        for (sf_count_t i = 0; i < count; ++i)
            samples.push_back(static_cast<std::int16_t>(std::lrint(std::clamp(block[i], -1.f, 1.f) * 32767)));
    }
    if (samples.empty() && !unwanted.stop_requested())
        Report::Error("Sound " + _file.string() + " couldn't be read: " + sound.strError());
    return samples;
}

REGISTER_ASSET_LOADER(AudioClip, AudioClip::Open, ".ogg", ".wav");
