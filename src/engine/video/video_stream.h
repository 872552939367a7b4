#pragma once

#include "engine/video/film.h"

#include <atomic>
#include <condition_variable>
#include <deque>
#include <filesystem>
#include <mutex>
#include <optional>
#include <thread>

// Reads a file's pictures on a thread of its own, a few frames ahead of the player.
class VideoStream {
public:
    static std::optional<VideoInfo> Probe(const std::filesystem::path& file);  // reports what can't be played

    VideoStream(std::filesystem::path file, bool isLooping);
    ~VideoStream();

    void SetLooping(bool looping) { _isLooping = looping; }

    enum class Wait { No, Yes };                                // for the thread, when it is behind
    bool IsReady(Wait wait);                                    // the first frame is there, or there is none
    std::optional<VideoFrame> FrameAt(double time, Wait wait);  // if it is another one than the last time
    bool IsOverAt(double time);

private:
    void Read(const std::stop_token& stop);
    bool HasNext(std::unique_lock<std::mutex>& lock, Wait wait);

    const std::filesystem::path _file;
    std::atomic<bool> _isLooping;

    std::mutex _mutex;
    std::condition_variable_any _changed;
    std::deque<VideoFrame> _ahead;
    bool _hasEnded = false;  // nothing will follow what is in the queue
    double _end = 0;         // of the last frame that was read
    std::jthread _reader;    // the last member: it ends before what it fills
};
