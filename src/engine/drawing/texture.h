#pragma once

#include "engine/assets/bulk.h"
#include "engine/base/geometry.h"

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// A picture to draw with: its pixels here and, from the first time it is drawn, a copy on the graphics
// card. Pixels are red, green, blue and alpha, a byte each in this order, from the upper left. What the build has
// packed stays so until it is drawn or asked for, on the main thread. Once the card has it, only where it can be
// touched is kept; a large one's file is read again for whoever still asks for its pixels.
class Texture {
public:
    Texture(int width, int height);  // fully transparent
    Texture(int width, int height, std::vector<std::uint32_t> pixels);

    // PNG, JPEG or SVG; on any thread. Empty if it is missing or damaged, which has been reported.
    static std::shared_ptr<Texture> Open(const std::string& name, const std::filesystem::path& file);
    static std::shared_ptr<Texture> Decode(std::string_view bytes, const std::string& name);
    static std::shared_ptr<const Texture> TakeNew();  // opened and not asked for here yet, in order; or none

    int Width() const { return _width; }
    int Height() const { return _height; }
    Vec2 Size() const { return {static_cast<float>(_width), static_cast<float>(_height)}; }
    const std::vector<std::uint32_t>& Pixels() const;
    Color ColorAt(Vec2 uv) const;  // transparent outside
    float AlphaAt(Vec2 uv) const;

    void Write(int x, int y, int width, int height, const std::uint32_t* pixels);

    std::shared_ptr<Texture> Changed(const std::function<Color(const Color&)>& change) const;  // a copy
    std::shared_ptr<Texture> Grey() const;
    std::string ToPng() const;  // as the bytes of a file

private:
    friend class Renderer;
    Texture(int width, int height, std::filesystem::path file, std::string packed);
    struct Area {
        int left, top, right, bottom;
        bool IsEmpty() const { return left == right; }
    };

    static std::shared_ptr<Texture> Read(const std::string& name, const std::filesystem::path& file);
    int IndexAt(Vec2 uv) const;  // -1 outside
    void Unpack() const;
    void LeaveToCard() const;

    int _width, _height;
    std::filesystem::path _file;  // of what was packed; none if it was made in play
    mutable std::string _packed;
    mutable std::vector<std::uint32_t> _pixels;
    mutable std::vector<std::uint8_t> _alpha;  // of what was packed, a bit for each pixel
    Bulk _bulk;

    // The renderer's: its copy and what is still to be written there.
    mutable std::shared_ptr<void> _copy;
    mutable int _renderer = 0;
    mutable Area _written{};
};
