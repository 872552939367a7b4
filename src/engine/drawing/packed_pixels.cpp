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

PackedPixels PackedPixels::Unpack(std::string_view bytes) {
    Head head{};
    if (bytes.size() < sizeof(head)) return {};
    std::memcpy(&head, bytes.data(), sizeof(head));
    if (head.width <= 0 || head.height <= 0 || head.width > LongestSide || head.height > LongestSide) return {};
    bytes.remove_prefix(sizeof(head));
    const std::size_t size = sizeof(std::uint32_t) * head.width * head.height;
    if (ZSTD_getFrameContentSize(bytes.data(), bytes.size()) != size) return {};

    PackedPixels picture{head.width, head.height, std::vector<std::uint32_t>(size / sizeof(std::uint32_t))};
    const std::size_t unpacked = ZSTD_decompress(picture.pixels.data(), size, bytes.data(), bytes.size());
    return unpacked == size ? std::move(picture) : PackedPixels();
}
