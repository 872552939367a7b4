#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <vector>

struct VideoInfo {
    int width = 0, height = 0;
    float length = 0;  // in seconds
};

struct VideoFrame {
    double begin = 0, end = 0;          // seconds since the stream's beginning; loops count on
    std::vector<std::uint32_t> pixels;  // as in a Texture
};

// An open film. The libraries that read one take longer to load than all the rest of the game; they come with the
// first film, in a module that is built from src/films.
class Film {
public:
    static std::unique_ptr<Film> Open(const std::filesystem::path& file);  // throws what is wrong with it
    virtual ~Film() = default;

    virtual VideoInfo Info() const = 0;
    virtual bool Next(VideoFrame& frame) = 0;  // false after the last one
};
