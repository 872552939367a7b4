#pragma once

#include <filesystem>
#include <memory>
#include <string>

// A film without sound; its sound track is an AudioClip of its own.
class VideoClip {
public:
    static std::shared_ptr<VideoClip> Open(std::string name, std::filesystem::path file);

    const std::string& Name() const { return _name; }
    const std::filesystem::path& File() const { return _file; }
    int Width() const { return _width; }
    int Height() const { return _height; }
    float Length() const { return _length; }  // in seconds

private:
    VideoClip() = default;

    std::string _name;
    std::filesystem::path _file;
    int _width = 0, _height = 0;
    float _length = 0;
};
