// Writes a PNG as the game reads it fastest: pack_picture IN.png OUT.pixels
#include "engine/drawing/packed_pixels.h"

#include <SDL_image.h>

#include <cstdio>
#include <fstream>
#include <memory>

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

int main(int count, char** words) {
    if (count != 3) return std::fputs("pack_picture IN.png OUT.pixels\n", stderr), 2;
    const Surface read(IMG_Load(words[1]), SDL_FreeSurface);
    const Surface picture(read ? SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr,
                          SDL_FreeSurface);
    if (!picture) return std::fprintf(stderr, "%s: %s\n", words[1], SDL_GetError()), 1;

    PackedPixels packed{picture->w, picture->h, {}};
    for (int y = 0; y < picture->h; ++y) {
        const auto* row = reinterpret_cast<const std::uint32_t*>(static_cast<const char*>(picture->pixels) +
                                                                 static_cast<std::size_t>(y) * picture->pitch);
        packed.pixels.insert(packed.pixels.end(), row, row + picture->w);
    }
    std::ofstream out(words[2], std::ios::binary);
    out << packed.Pack();
    return out.flush() ? 0 : 1;
}
