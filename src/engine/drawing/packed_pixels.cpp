#include "engine/drawing/packed_pixels.h"

#include <zstd.h>

#include <cstring>

namespace {

constexpr int Effort = 9;  // more makes them hardly smaller
constexpr std::int32_t LongestSide = 16384;

struct Head {
    std::int32_t width, height;
};

}  // namespace

std::string PackedPixels::Pack() const {
    const Head head{width, height};
    const std::size_t size = pixels.size() * sizeof(pixels[0]);
    std::string bytes(sizeof(head) + ZSTD_compressBound(size), '\0');
    std::memcpy(bytes.data(), &head, sizeof(head));
    bytes.resize(sizeof(head) +
                 ZSTD_compress(bytes.data() + sizeof(head), bytes.size() - sizeof(head), pixels.data(), size, Effort));
    return bytes;
}

PackedPixels PackedPixels::Measure(std::string_view bytes) {
    Head head{};
    if (bytes.size() < sizeof(head)) return {};
    std::memcpy(&head, bytes.data(), sizeof(head));
    if (head.width <= 0 || head.height <= 0 || head.width > LongestSide || head.height > LongestSide) return {};
    bytes.remove_prefix(sizeof(head));
    const std::size_t size = sizeof(std::uint32_t) * head.width * head.height;
    const bool isWhole = ZSTD_getFrameContentSize(bytes.data(), bytes.size()) == size &&
                         ZSTD_findFrameCompressedSize(bytes.data(), bytes.size()) == bytes.size();
    return isWhole ? PackedPixels{head.width, head.height, {}} : PackedPixels();
}

PackedPixels PackedPixels::Unpack(std::string_view bytes) {
    PackedPixels picture = Measure(bytes);
    if (picture.width == 0) return {};
    bytes.remove_prefix(sizeof(Head));
    picture.pixels.resize(static_cast<std::size_t>(picture.width) * picture.height);
    const std::size_t size = picture.pixels.size() * sizeof(picture.pixels[0]);
    const std::size_t unpacked = ZSTD_decompress(picture.pixels.data(), size, bytes.data(), bytes.size());
    return unpacked == size ? std::move(picture) : PackedPixels();
}
