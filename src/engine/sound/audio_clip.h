#pragma once

#include <atomic>
#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <thread>
#include <vector>

class SoundBuffer;
class SoundDevice;

// A sound file. What it is (length, rate, channels) is known at once. The samples of a short clip are read on another
// thread when they are first needed, and kept; those of a long one are read while it plays.
class AudioClip {
public:
    enum class State { Unloaded, Loading, Loaded, Failed };

    static std::shared_ptr<AudioClip> Open(std::string name, const std::filesystem::path& file);

    const std::string& Name() const { return _name; }
    float Length() const { return static_cast<float>(_frames) / static_cast<float>(_rate); }  // in seconds
    int Rate() const { return _rate; }
    int Channels() const { return _channels; }

    bool LoadsInBackground() const;
    State LoadState() const;
    void Load();
    void Unload();  // what plays already plays on

    std::vector<float> ReadWhole() const;  // on any thread, for whoever keeps it elsewhere

private:
    friend class AudioSource;
    AudioClip() = default;

    void Prepare(bool isHeard);

    std::string _name;
    std::filesystem::path _file;
    std::int64_t _frames = 0;
    int _rate = 0, _channels = 0;

    std::atomic<State> _state = State::Unloaded;
    long _askedInFrame = 0;
    std::shared_ptr<SoundDevice> _device;  // which the samples were read for
    std::shared_ptr<SoundBuffer> _buffer;  // a short clip's, once it is loaded, unless nothing can be played
    std::jthread _loader;                  // the last member: it ends before what it fills
};
