#pragma once

#include <cstdint>
#include <vector>

// A picture to draw with.
class Texture {
public:
    Texture(int width, int height) : _width(width), _height(height), _pixels(width * height) {}

    int Width() const { return _width; }
    int Height() const { return _height; }
    const std::vector<std::uint32_t>& Pixels() const { return _pixels; }
    void Write(int x, int y, int width, int height, const std::uint32_t* pixels) {
        for (int row = 0; row < height; ++row)
            for (int column = 0; column < width; ++column)
                _pixels[(y + row) * _width + x + column] = pixels[row * width + column];
    }

private:
    int _width, _height;
    std::vector<std::uint32_t> _pixels;
};
