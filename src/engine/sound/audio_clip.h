#pragma once

#include <atomic>
#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <thread>
#include <vector>

// A sound file. What it is (length, rate, channels) is known at once. Its samples take time and memory: short
// clips read them when they are first played and keep them, long ones load in the background and can give
// them back.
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

    std::vector<float> ReadSamples() const;  // interleaved, from -1 to 1, read anew from the file

private:
    friend class AudioSource;
    AudioClip() = default;

    void Decode(const std::stop_token& unwanted);

    std::string _name;
    std::filesystem::path _file;
    std::int64_t _frames = 0;
    int _rate = 0, _channels = 0;

    std::atomic<State> _state = State::Unloaded;
    long _askedInFrame = 0;
    std::vector<std::int16_t> _samples;  // complete once the state is Loaded
    std::jthread _decoder;               // the last member: it ends before what it fills
};
