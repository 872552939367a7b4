#include "engine/sound/audio_clip.h"

#include "engine/assets/assets.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"

#include <algorithm>
#include <cmath>
#include <sndfile.hh>

namespace {

constexpr float ShortClip = 6;  // seconds; to decode one takes about 2 ms

}  // namespace

std::shared_ptr<AudioClip> AudioClip::Open(std::string name, const std::filesystem::path& file) {
    const SndfileHandle sound(file.c_str());
    if (sound.error() || sound.frames() <= 0 || sound.channels() > 2) {
        Report::Error("Sound " + file.string() + " can't be used: " +
                      (sound.error() ? sound.strError() : "it is empty or has more than two channels"));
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

// While time is turned by hand a load takes one frame, however busy the machine is.
AudioClip::State AudioClip::LoadState() const {
    if (_state == State::Loading && !Clock::Get().IsLive() && Clock::Get().Frame() > _askedInFrame)
        _state.wait(State::Loading);
    return _state;
}

void AudioClip::Load() {
    if (_state == State::Loading || _state == State::Loaded) return;
    if (!LoadsInBackground()) return Decode({});
    _state = State::Loading;
    _askedInFrame = Clock::Get().Frame();
    _decoder = std::jthread([this](const std::stop_token& unwanted) { Decode(unwanted); });
}

void AudioClip::Unload() {
    if (!LoadsInBackground()) return;
    _decoder = {};
    _samples = {};
    _state = State::Unloaded;
}

void AudioClip::Decode(const std::stop_token& unwanted) {
    SndfileHandle sound(_file.c_str());
    std::vector<float> block(16384);
    _samples.clear();
    _samples.reserve(static_cast<std::size_t>(_frames * _channels));
    while (!unwanted.stop_requested()) {
        const auto count = sound.read(block.data(), static_cast<sf_count_t>(block.size()));
        if (count <= 0) break;
        for (sf_count_t i = 0; i < count; ++i)
            _samples.push_back(static_cast<std::int16_t>(std::lrint(std::clamp(block[i], -1.f, 1.f) * 32767)));
    }
    const bool failed = _samples.empty() && !unwanted.stop_requested();
    if (failed) Report::Error("Sound " + _file.string() + " couldn't be read: " + sound.strError());
    _state = failed ? State::Failed : State::Loaded;
    _state.notify_all();
}

std::vector<float> AudioClip::ReadSamples() const {
    SndfileHandle sound(_file.c_str());
    std::vector<float> samples(static_cast<std::size_t>(_frames * _channels));
    samples.resize(std::max<sf_count_t>(0, sound.read(samples.data(), static_cast<sf_count_t>(samples.size()))));
    return samples;
}

REGISTER_ASSET_LOADER(AudioClip, AudioClip::Open, ".ogg", ".wav");
