#include "engine/sound/sound.h"

#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/sound/audio_source.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <fcntl.h>
#include <unistd.h>

namespace {

// The sound libraries tell at length which drivers they miss. What matters is said by us.
ALCdevice* OpenSpeakers() {
    const int errors = dup(STDERR_FILENO), nowhere = open("/dev/null", O_WRONLY | O_CLOEXEC);
    dup2(nowhere, STDERR_FILENO);
    ALCdevice* speakers = alcOpenDevice(nullptr);
    dup2(errors, STDERR_FILENO);
    close(nowhere);
    close(errors);
    if (!speakers) Report::Note("There are no speakers here: the game plays without sound.");
    return speakers;
}

}  // namespace

// The speakers, or a device that gives its sound back to us when we ask for it.
struct Sound::Device {
    Device() {
        if (Clock::Get().IsLive()) device = OpenSpeakers();
        if (!device) {
            device = alcLoopbackOpenDeviceSOFT(nullptr);
            isOurs = true;
        }
        static constexpr ALCint Speakers[] = {ALC_HRTF_SOFT, ALC_FALSE, 0};
        static constexpr ALCint Ours[] = {ALC_FREQUENCY,
                                          Rate,
                                          ALC_FORMAT_CHANNELS_SOFT,
                                          ALC_STEREO_SOFT,
                                          ALC_FORMAT_TYPE_SOFT,
                                          ALC_FLOAT_SOFT,
                                          ALC_HRTF_SOFT,
                                          ALC_FALSE,
                                          0};
        context = alcCreateContext(device, isOurs ? Ours : Speakers);
        alcMakeContextCurrent(context);
    }
    ~Device() {
        alcMakeContextCurrent(nullptr);
        if (context) alcDestroyContext(context);
        if (device) alcCloseDevice(device);
    }
    Device(const Device&) = delete;
    Device& operator=(const Device&) = delete;

    bool IsLost() const {
        ALCint isConnected = 1;
        if (!isOurs) alcGetIntegerv(device, ALC_CONNECTED, 1, &isConnected);
        return !isConnected;
    }

    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    bool isOurs = false;
};

Sound::Sound() = default;
Sound::~Sound() = default;

bool Sound::Open() {
    if (!_device) {
        _device = std::make_unique<Device>();
        if (!_device->context) Report::Error("No sound: OpenAL gives neither speakers nor a silent device");
        SetVolume(_volume);
    }
    return _device->context;
}

void Sound::SetVolume(float volume) {
    _volume = volume;
    if (_device) alListenerf(AL_GAIN, volume);
}

void Sound::SetPaused(bool paused) {
    _isPaused = paused;
    for (AudioSource* source : _sources) source->Apply();
}

void Sound::Advance(float seconds) {
    _lastFrame.clear();
    if (_sources.empty()) return;
    if (_device && _device->IsLost()) Reopen();
    if (_device && _device->isOurs) {
        _owedSamples += static_cast<double>(seconds) * Rate;
        const int count = static_cast<int>(_owedSamples);
        _owedSamples -= count;
        _lastFrame.resize(2 * static_cast<std::size_t>(count));
        alcRenderSamplesSOFT(_device->device, _lastFrame.data(), count);
    }
    const std::vector<AudioSource*> sources = _sources;  // ended ones leave the list
    for (AudioSource* source : sources) source->Follow();
}

// The speakers were unplugged: everything goes on where it was, on whatever there is now.
void Sound::Reopen() {
    for (AudioSource* source : _sources) source->Interrupt();
    _device.reset();
}
