/*
 * Opens OpenAL once, on speakers if the clock is live and there are some, else on a loopback
 * device that Render() pulls samples from. Buffers may be filled and freed on other threads, so
 * each such call makes its own device's context current for its thread only. A SoundBuffer shares
 * ownership of its device and so keeps the context alive until its name is deleted.
 */
#include "engine/sound/sound_device.h"

#include "engine/assets/assets.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/sound/sound.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alext.h>
#include <fcntl.h>
#include <unistd.h>

namespace {

// The sound libraries tell at length which drivers they miss. What matters is said by us.
ALCdevice* OpenSpeakers() {
    // The libraries write to the descriptor itself, so that is what gets redirected. This holds
    // for the whole process: whatever other threads write to stderr meanwhile is lost, too.
    const int errors = dup(STDERR_FILENO), nowhere = open("/dev/null", O_WRONLY | O_CLOEXEC);
    dup2(nowhere, STDERR_FILENO);
    ALCdevice* speakers = alcOpenDevice(nullptr);
    dup2(errors, STDERR_FILENO);
    close(nowhere);
    close(errors);
    if (!speakers) Report::Warning("There are no speakers here: the game plays without sound.");
    return speakers;
}

// For this thread and this device alone.
struct Using {
    explicit Using(ALCcontext* context) { alcSetThreadContext(context); }
    ~Using() { alcSetThreadContext(nullptr); }
};

}  // namespace

bool SoundDevice::Open() {
    const std::lock_guard lock(_opening);
    // If a device was found but gave no context, later calls return false without trying again.
    if (_isOpen || _device) return _isOpen;
    if (Clock::Get().IsLive()) _device = OpenSpeakers();
    _isSilent = !_device;
    if (_isSilent) _device = alcLoopbackOpenDeviceSOFT(nullptr);

    static constexpr ALCint Speakers[] = {ALC_HRTF_SOFT, ALC_FALSE, 0};
    // A loopback device has no format of its own. Two floats per frame is what Render() counts on
    // when it halves the size.
    static constexpr ALCint Ours[] = {ALC_FREQUENCY,
                                      Sound::Rate,
                                      ALC_FORMAT_CHANNELS_SOFT,
                                      ALC_STEREO_SOFT,
                                      ALC_FORMAT_TYPE_SOFT,
                                      ALC_FLOAT_SOFT,
                                      ALC_HRTF_SOFT,
                                      ALC_FALSE,
                                      0};
    _context = alcCreateContext(_device, _isSilent ? Ours : Speakers);
    if (!_context) Report::Error("No sound: OpenAL gives neither speakers nor a silent device");
    if (_context) alcMakeContextCurrent(_context);
    // Set last, so that a thread that sees it true also finds the context and _isSilent in place.
    _isOpen = _context != nullptr;
    return _isOpen;
}

SoundDevice::~SoundDevice() {
    // A current context can't be destroyed. After a reopening the current one may belong to the
    // newer device, and then it stays.
    if (_context && alcGetCurrentContext() == _context) alcMakeContextCurrent(nullptr);
    if (_context) alcDestroyContext(_context);
    if (_device) alcCloseDevice(_device);
}

bool SoundDevice::IsLost() const {
    ALCint isConnected = 1;
    if (_isOpen && !_isSilent) alcGetIntegerv(_device, ALC_CONNECTED, 1, &isConnected);
    return !isConnected;
}

void SoundDevice::Render(std::vector<float>& samples) const {
    alcRenderSamplesSOFT(_device, samples.data(), static_cast<ALCsizei>(samples.size() / 2));
}

// ---- buffers

SoundBuffer::SoundBuffer(std::shared_ptr<SoundDevice> device, int channels, int rate,
                         const std::vector<std::int16_t>& samples)
    : _device(std::move(device)) {
    const Using here(_device->_context);
    alGenBuffers(1, &_name);
    alBufferData(_name, channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
                 static_cast<ALsizei>(samples.size() * sizeof(std::int16_t)), rate);
}

SoundBuffer::~SoundBuffer() {
    const Using here(_device->_context);
    alDeleteBuffers(1, &_name);
}

void SoundBuffer::Drop(std::shared_ptr<SoundBuffer>& buffer) {
    // The last owner hands its reference to the background task, and the buffer is freed along
    // with it; with other owners left, only this reference goes.
    if (buffer.use_count() == 1) Assets::Get().DoInBackground([buffer = std::move(buffer)] {});
    buffer.reset();
}
