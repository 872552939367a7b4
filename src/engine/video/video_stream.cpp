/*
 * Hands frames from a reading thread to the player through a short queue. Read fills the queue and
 * waits while it is full; FrameAt empties it up to the asked time and so makes room. The mutex
 * guards the queue, the end mark and the end time, and one condition wakes both sides.
 */
#include "engine/video/video_stream.h"

#include "engine/base/report.h"

#include <memory>

namespace {

constexpr std::size_t FramesAhead = 4;

void ReportBroken(const std::filesystem::path& file, const std::exception& error) {
    Report::Error("Video " + file.string() + " can't be played: " + error.what());
}

}  // namespace

std::optional<VideoInfo> VideoStream::Probe(const std::filesystem::path& file) {
    try {
        return Film::Open(file)->Info();
    } catch (const std::exception& error) {
        ReportBroken(file, error);
        return std::nullopt;
    }
}

// The thread starts when the members that it uses are already built.
VideoStream::VideoStream(std::filesystem::path file, bool isLooping)
    : _file(std::move(file)), _isLooping(isLooping), _reader([this](const std::stop_token& stop) { Read(stop); }) {}

VideoStream::~VideoStream() = default;

void VideoStream::Read(const std::stop_token& stop) {
    try {
        // Each round opens the file anew and adds the end of the last one: after a round that
        // ended at 2 seconds, a frame at 0.5 gets 2.5.
        for (double begin = 0; !stop.stop_requested();) {
            const std::unique_ptr<Film> film = Film::Open(_file);
            VideoFrame frame;
            bool isEmpty = true;
            while (film->Next(frame)) {
                isEmpty = false;
                frame.begin += begin;
                frame.end += begin;
                std::unique_lock lock(_mutex);
                // The wait gives false only if a stop is asked for while the queue is full.
                if (!_changed.wait(lock, stop, [this] { return _ahead.size() < FramesAhead; })) return;
                _end = frame.end;
                _ahead.push_back(std::move(frame));
                _changed.notify_all();
                frame = {};
            }
            // Without this an empty film that loops would be opened over and over.
            if (isEmpty) throw std::runtime_error("it holds no pictures");
            if (!_isLooping) break;
            // No lock is needed to read this, as no other thread writes it.
            begin = _end;
        }
    } catch (const std::exception& error) {
        ReportBroken(_file, error);
    }
    // Reached after errors too, or those who wait for a frame would wait forever.
    const std::lock_guard lock(_mutex);
    _hasEnded = true;
    _changed.notify_all();
}

bool VideoStream::HasNext(std::unique_lock<std::mutex>& lock, Wait wait) {
    if (wait == Wait::Yes) _changed.wait(lock, [this] { return !_ahead.empty() || _hasEnded; });
    return !_ahead.empty();
}

bool VideoStream::IsReady(Wait wait) {
    std::unique_lock lock(_mutex);
    return HasNext(lock, wait) || _hasEnded;
}

std::optional<VideoFrame> VideoStream::FrameAt(double time, Wait wait) {
    std::optional<VideoFrame> frame;
    std::unique_lock lock(_mutex);
    // Frames that are already past are dropped: with begins of 0, 0.04 and 0.08 and a time of
    // 0.05, the one of 0.04 is returned and 0.08 stays. Nothing is returned if no new frame is
    // due.
    while (HasNext(lock, wait) && _ahead.front().begin <= time) {
        frame = std::move(_ahead.front());
        _ahead.pop_front();
        _changed.notify_all();
    }
    return frame;
}

bool VideoStream::IsOverAt(double time) {
    const std::lock_guard lock(_mutex);
    // The last frame keeps its full time. If none was ever read the end is 0, so it is over at
    // once.
    return _hasEnded && _ahead.empty() && time >= _end;
}
