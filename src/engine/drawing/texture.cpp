#include "engine/drawing/texture.h"

#include "engine/assets/assets.h"
#include "engine/base/clock.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/drawing/packed_pixels.h"

#include <SDL.h>
#include <SDL_image.h>
#include <png.h>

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

}  // namespace

Texture::Texture(int width, int height)
    : Texture(width, height, std::vector<std::uint32_t>(static_cast<std::size_t>(width) * height)) {}

Texture::Texture(int width, int height, std::vector<std::uint32_t> pixels)
    : _width(width), _height(height), _pixels(std::move(pixels)), _bulk(4 * static_cast<std::size_t>(width) * height) {
    _pixels.resize(static_cast<std::size_t>(width) * height);
}

Texture::Texture(int width, int height, std::filesystem::path file, std::string packed)
    : _width(width),
      _height(height),
      _file(std::move(file)),
      _packed(std::move(packed)),
      _bulk(4 * static_cast<std::size_t>(width) * height) {}

namespace {

// Where nothing is drawn nobody asks for them, so only the latest are kept.
constexpr std::size_t MostNew = 1000;
std::mutex s_newMutex;
std::deque<std::weak_ptr<const Texture>> s_new;

}  // namespace

// While time passes by itself whoever reads it also unpacks it, so that no frame has to.
std::shared_ptr<Texture> Texture::Read(const std::string& name, const std::filesystem::path& file) {
    auto bytes = files::Read(file);
    if (!bytes) {
        Report::Error(name + ": there is no picture " + file.string());
        return nullptr;
    }
    if (file.extension() != ".pixels") return Decode(*bytes, name);
    const PackedPixels picture = PackedPixels::Measure(*bytes);
    if (picture.width == 0) {
        Report::Error(name + ": " + file.string() + " is damaged");
        return nullptr;
    }
    const std::shared_ptr<Texture> texture(new Texture(picture.width, picture.height, file, std::move(*bytes)));
    if (Clock::Get().IsLive()) texture->Unpack();
    return texture;
}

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
    if (bytes.starts_with("\x89PNG") && bytes.rfind("IEND") == bytes.npos) {  // SDL would keep the memory of half a PNG
        Report::Error(name + ": the picture can't be read: it ends early");
        return nullptr;
    }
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

const std::vector<std::uint32_t>& Texture::Pixels() const {
    if (_pixels.empty()) Unpack();
    return _pixels;
}

// What the card has is only asked whether something can be touched there, so a bit for each pixel is enough.
void Texture::Unpack() const {
    constexpr std::uint32_t Touchable = 26;  // a tenth
    _pixels = PackedPixels::Unpack(_packed.empty() ? files::Read(_file).value_or("") : _packed).pixels;
    if (_pixels.empty()) Report::Error("A packed picture is damaged");
    _pixels.resize(static_cast<std::size_t>(_width) * _height);
    _alpha.assign(_pixels.size() / 8 + 1, 0);
    for (std::size_t i = 0; i < _pixels.size(); ++i)
        _alpha[i / 8] |= static_cast<std::uint8_t>((_pixels[i] >> 24 >= Touchable) << i % 8);
}

// Cards and cursors may be asked for again in the middle of play, and they are small.
void Texture::LeaveToCard() const {
    constexpr int Large = 1 << 19;  // pixels
    if (_file.empty()) return;
    std::vector<std::uint32_t>().swap(_pixels);  // only so its memory goes, too
    if (_width * _height > Large) std::string().swap(_packed);
}

int Texture::IndexAt(Vec2 uv) const {
    const int x = static_cast<int>(std::floor(uv.x * _width)), y = static_cast<int>(std::floor(uv.y * _height));
    return x < 0 || y < 0 || x >= _width || y >= _height ? -1 : y * _width + x;
}

Color Texture::ColorAt(Vec2 uv) const {
    const int index = IndexAt(uv);
    return index < 0 ? Color{0, 0, 0, 0} : FromPixel(Pixels()[index]);
}

float Texture::AlphaAt(Vec2 uv) const {
    const int index = IndexAt(uv);
    return index < 0 || _alpha.empty() ? ColorAt(uv).a : static_cast<float>(_alpha[index / 8] >> index % 8 & 1);
}

void Texture::Write(int x, int y, int width, int height, const std::uint32_t* pixels) {
    Pixels();
    _file.clear();
    _packed.clear();
    _alpha.clear();
    for (int row = 0; row < height; ++row)
        std::copy_n(pixels + static_cast<std::size_t>(row) * width, width,
                    _pixels.begin() + static_cast<std::ptrdiff_t>(y + row) * _width + x);
    const Area area{x, y, x + width, y + height};
    _written = _written.IsEmpty() ? area
                                  : Area{std::min(_written.left, area.left), std::min(_written.top, area.top),
                                         std::max(_written.right, area.right), std::max(_written.bottom, area.bottom)};
}

std::shared_ptr<Texture> Texture::Changed(const std::function<Color(const Color&)>& change) const {
    auto copy = std::make_shared<Texture>(_width, _height, Pixels());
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

// Packed quickly rather than well.
std::string Texture::ToPng() const {
    png_image picture{};
    picture.version = PNG_IMAGE_VERSION;
    picture.width = static_cast<png_uint_32>(_width);
    picture.height = static_cast<png_uint_32>(_height);
    picture.format = PNG_FORMAT_RGBA;
    picture.flags = PNG_IMAGE_FLAG_FAST;
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(picture);
    std::string bytes(size, '\0');
    if (!png_image_write_to_memory(&picture, bytes.data(), &size, 0, Pixels().data(), 0, nullptr)) {
        Report::Error(std::string("A picture can't be written: ") + picture.message);
        return {};
    }
    bytes.resize(size);
    return bytes;
}

REGISTER_ASSET_LOADER(Texture, Texture::Open, ".pixels", ".png", ".jpg", ".svg");
