#pragma once

#include <condition_variable>
#include <cstdint>
#include <deque>
#include <filesystem>
#include <memory>
#include <mutex>
#include <optional>
#include <sndfile.hh>
#include <thread>
#include <vector>

// At most so many frames of a sound; none at its end.
std::vector<float> ReadFrames(SndfileHandle& sound, std::int64_t frames);
std::vector<std::int16_t> ReadSamples(SndfileHandle& sound, std::int64_t frames);  // as a voice plays them

// Reads a long clip while a voice plays it, a little ahead: on a thread of its own, or, where time is turned by
// hand, when a frame needs it. It always begins anew at the end; whether that is heard is decided here.
class SoundStream {
public:
    SoundStream(std::filesystem::path file, std::int64_t frames, int channels, int rate, float begin);  // in seconds
    ~SoundStream();  // after its voice is gone

    void Feed(unsigned voice, float seconds, bool isLooping);  // what it will play in that time, at least
    bool IsOver(bool isLooping) const;                         // once the voice has stopped
    float Position(unsigned voice) const;

private:
    struct Block {
        std::int64_t begin = 0;  // in frames
        bool isAnew = false;
        std::vector<std::int16_t> samples;  // none if the file can't be read any more
    };
    struct Queued {
        unsigned buffer;
        std::int64_t begin, frames;
    };

    Block Read();
    Block Silence();
    void ReadAhead(const std::stop_token& stop);
    std::optional<Block> Take();
    void RemovePlayed(unsigned voice);

    const std::filesystem::path _file;
    const std::int64_t _frames;
    const int _channels, _rate;
    std::int64_t _place;   // the reader's, in frames
    SndfileHandle _sound;  // likewise

    std::optional<Block> _next;
    std::deque<Queued> _queued;

    std::mutex _mutex;
    std::condition_variable_any _changed;
    std::deque<Block> _ahead;
    std::jthread _reader;  // the last member: it ends before what it fills
};
