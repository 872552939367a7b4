#include "engine/drawing/texture.h"

#include "engine/assets/assets.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/drawing/packed_pixels.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <cstring>
#include <deque>
#include <mutex>

namespace {

constexpr int LargestSide = 16384;  // more than that no graphics card takes

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

float Part(std::uint32_t pixel, int byte) { return static_cast<float>(pixel >> 8 * byte & 0xff) / 255; }
Color FromPixel(std::uint32_t pixel) { return {Part(pixel, 0), Part(pixel, 1), Part(pixel, 2), Part(pixel, 3)}; }
std::uint32_t Byte(float part, int byte) {
    return static_cast<std::uint32_t>(std::clamp(part, 0.0f, 1.0f) * 255 + 0.5f) << 8 * byte;
}

std::size_t Append(SDL_RWops* stream, const void* data, std::size_t size, std::size_t count) {
    static_cast<std::string*>(stream->hidden.unknown.data1)->append(static_cast<const char*>(data), size * count);
    return count;
}

}  // namespace

Texture::Texture(int width, int height)
    : Texture(width, height, std::vector<std::uint32_t>(static_cast<std::size_t>(width) * height)) {}

Texture::Texture(int width, int height, std::vector<std::uint32_t> pixels)
    : _width(width), _height(height), _pixels(std::move(pixels)), _bulk(4 * static_cast<std::size_t>(width) * height) {
    _pixels.resize(static_cast<std::size_t>(width) * height);
}

namespace {

std::shared_ptr<Texture> Read(const std::string& name, const std::filesystem::path& file) {
    const auto bytes = files::Read(file);
    if (!bytes) {
        Report::Error(name + ": there is no picture " + file.string());
        return nullptr;
    }
    if (file.extension() != ".pixels") return Texture::Decode(*bytes, name);
    PackedPixels picture = PackedPixels::Unpack(*bytes);
    if (!picture.pixels.empty())
        return std::make_shared<Texture>(picture.width, picture.height, std::move(picture.pixels));
    Report::Error(name + ": " + file.string() + " is damaged");
    return nullptr;
}

// Where nothing is drawn nobody asks for them, so only the latest are kept.
constexpr std::size_t MostNew = 1000;
std::mutex s_newMutex;
std::deque<std::weak_ptr<const Texture>> s_new;

}  // namespace

std::shared_ptr<Texture> Texture::Open(const std::string& name, const std::filesystem::path& file) {
    auto texture = Read(name, file);
    const std::lock_guard lock(s_newMutex);
    if (texture) s_new.push_back(texture);
    if (s_new.size() > MostNew) s_new.pop_front();
    return texture;
}

std::shared_ptr<const Texture> Texture::TakeNew() {
    const std::lock_guard lock(s_newMutex);
    std::shared_ptr<const Texture> texture;
    while (!texture && !s_new.empty()) {
        texture = s_new.front().lock();
        s_new.pop_front();
    }
    return texture;
}

std::shared_ptr<Texture> Texture::Decode(std::string_view bytes, const std::string& name) {
    SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    const Surface read(stream ? IMG_Load_RW(stream, 1) : nullptr, SDL_FreeSurface);
    if (!read || read->w > LargestSide || read->h > LargestSide) {
        Report::Error(name + ": the picture can't be read: " + (read ? "it is too large" : SDL_GetError()));
        return nullptr;
    }
    const Surface picture(SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
    auto texture = std::make_shared<Texture>(picture->w, picture->h);
    for (int y = 0; y < picture->h; ++y)
        std::memcpy(&texture->_pixels[static_cast<std::size_t>(y) * picture->w],
                    static_cast<const char*>(picture->pixels) + static_cast<std::size_t>(y) * picture->pitch,
                    static_cast<std::size_t>(picture->w) * sizeof(std::uint32_t));
    return texture;
}

Color Texture::ColorAt(Vec2 uv) const {
    const int x = static_cast<int>(std::floor(uv.x * _width)), y = static_cast<int>(std::floor(uv.y * _height));
    if (x < 0 || y < 0 || x >= _width || y >= _height) return {0, 0, 0, 0};
    return FromPixel(_pixels[static_cast<std::size_t>(y) * _width + x]);
}

void Texture::Write(int x, int y, int width, int height, const std::uint32_t* pixels) {
    for (int row = 0; row < height; ++row)
        std::copy_n(pixels + static_cast<std::size_t>(row) * width, width,
                    _pixels.begin() + static_cast<std::ptrdiff_t>(y + row) * _width + x);
    const Area area{x, y, x + width, y + height};
    _written = _written.IsEmpty() ? area
                                  : Area{std::min(_written.left, area.left), std::min(_written.top, area.top),
                                         std::max(_written.right, area.right), std::max(_written.bottom, area.bottom)};
}

std::shared_ptr<Texture> Texture::Changed(const std::function<Color(const Color&)>& change) const {
    auto copy = std::make_shared<Texture>(_width, _height, _pixels);
    for (std::uint32_t& pixel : copy->_pixels) {
        const Color color = change(FromPixel(pixel));
        pixel = Byte(color.r, 0) | Byte(color.g, 1) | Byte(color.b, 2) | Byte(color.a, 3);
    }
    return copy;
}

std::shared_ptr<Texture> Texture::Grey() const {
    return Changed([](const Color& color) {
        const float light = 0.299f * color.r + 0.587f * color.g + 0.114f * color.b;
        return Color{light, light, light, color.a};
    });
}

std::string Texture::ToPng() const {
    std::string bytes;
    const Surface picture(
        SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint32_t*>(_pixels.data()), _width, _height, 32,
                                           _width * static_cast<int>(sizeof(std::uint32_t)), SDL_PIXELFORMAT_RGBA32),
        SDL_FreeSurface);
    const std::unique_ptr<SDL_RWops, decltype(&SDL_FreeRW)> stream(SDL_AllocRW(), SDL_FreeRW);
    stream->write = Append;
    stream->hidden.unknown.data1 = &bytes;
    if (IMG_SavePNG_RW(picture.get(), stream.get(), 0) != 0)
        Report::Error(std::string("A picture can't be written: ") + SDL_GetError());
    return bytes;
}

REGISTER_ASSET_LOADER(Texture, Texture::Open, ".pixels", ".png", ".jpg", ".svg");
