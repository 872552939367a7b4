// Draws pictures and packs them as the game reads them fastest: pack_picture PIXELS_PER_UNIT. For each pair of lines
// that it is given, IN.svg and OUT.pixels, it answers with a line: what went wrong, or nothing. Starting anew for each
// would take longer than drawing.
#include "engine/drawing/packed_pixels.h"

#include <librsvg/rsvg.h>

#include <cmath>
#include <fstream>
#include <iostream>
#include <memory>

namespace {

template <auto Free>
struct With {
    void operator()(auto* thing) const { Free(thing); }
};
using Svg = std::unique_ptr<RsvgHandle, With<g_object_unref>>;
using Surface = std::unique_ptr<cairo_surface_t, With<cairo_surface_destroy>>;
using Context = std::unique_ptr<cairo_t, With<cairo_destroy>>;

std::string Told(GError* error) {
    const std::string message = error ? error->message : "it can't be drawn";
    g_clear_error(&error);
    return message;
}

// Colours come from cairo multiplied by their opacity.
std::uint32_t Straight(std::uint32_t argb) {
    const std::uint32_t alpha = argb >> 24;
    if (alpha == 0) return 0;
    const auto channel = [&](int shift) { return ((argb >> shift & 255) * 255 + alpha / 2) / alpha; };
    return alpha << 24 | channel(0) << 16 | channel(8) << 8 | channel(16);
}

std::string Pack(const std::string& in, const std::string& out, double pixelsPerUnit) {
    GError* error = nullptr;
    const Svg svg(rsvg_handle_new_from_file(in.c_str(), &error));
    if (!svg) return Told(error);
    double width = 0, height = 0;
    if (!rsvg_handle_get_intrinsic_size_in_pixels(svg.get(), &width, &height)) return "it has no size in pixels";

    PackedPixels packed{
        static_cast<int>(std::ceil(width * pixelsPerUnit)), static_cast<int>(std::ceil(height * pixelsPerUnit)), {}};
    const Surface surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, packed.width, packed.height));
    const Context context(cairo_create(surface.get()));
    cairo_scale(context.get(), pixelsPerUnit, pixelsPerUnit);
    const RsvgRectangle whole{0, 0, width, height};
    if (!rsvg_handle_render_document(svg.get(), context.get(), &whole, &error)) return Told(error);
    cairo_surface_flush(surface.get());

    const unsigned char* pixels = cairo_image_surface_get_data(surface.get());
    const int pitch = cairo_image_surface_get_stride(surface.get());
    packed.pixels.reserve(static_cast<std::size_t>(packed.width) * packed.height);
    for (int y = 0; y < packed.height; ++y) {
        const auto* row = reinterpret_cast<const std::uint32_t*>(pixels + static_cast<std::size_t>(y) * pitch);
        for (int x = 0; x < packed.width; ++x) packed.pixels.push_back(Straight(row[x]));
    }
    std::ofstream file(out, std::ios::binary);
    file << packed.Pack();
    return file.flush() ? "" : out + " can't be written";
}

}  // namespace

int main(int count, char** words) {
    if (count != 2) return std::cerr << "pack_picture PIXELS_PER_UNIT\n", 2;
    const double pixelsPerUnit = std::stod(words[1]);
    for (std::string in, out; std::getline(std::cin, in) && std::getline(std::cin, out);) {
        std::string fault = Pack(in, out, pixelsPerUnit);
        for (char& c : fault)
            if (c == '\n') c = ' ';
        std::cout << fault << std::endl;
    }
}
