#pragma once

#include <AL/alc.h>

#include <atomic>
#include <cstdint>
#include <memory>
#include <mutex>
#include <vector>

// What the sound comes out of: the speakers, or a device that gives it back to us when we ask for it. To open
// it and to fill buffers takes time, so the threads that read the clips do both.
class SoundDevice {
public:
    SoundDevice() = default;
    ~SoundDevice();
    SoundDevice(const SoundDevice&) = delete;

    bool Open();  // by the first who needs it; false if there is no way to play anything
    bool IsOpen() const { return _isOpen; }
    bool IsLost() const;
    bool IsSilent() const { return _isSilent; }      // gives its sound to us
    void Render(std::vector<float>& samples) const;  // as many as fit, interleaved stereo

private:
    friend class SoundBuffer;

    std::mutex _opening;
    std::atomic<bool> _isOpen = false;
    bool _isSilent = false;
    ALCdevice* _device = nullptr;
    ALCcontext* _context = nullptr;
};

// The samples of a clip as the device keeps them, for all sources that play it.
class SoundBuffer {
public:
    SoundBuffer(std::shared_ptr<SoundDevice> device, int channels, int rate, const std::vector<std::int16_t>& samples);
    ~SoundBuffer();
    SoundBuffer(const SoundBuffer&) = delete;

    unsigned Name() const { return _name; }
    static void Drop(std::shared_ptr<SoundBuffer>& buffer);  // to free one takes its time, too

private:
    std::shared_ptr<SoundDevice> _device;
    unsigned _name = 0;
};
