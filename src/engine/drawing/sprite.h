#pragma once

#include "engine/drawing/mesh.h"
#include "engine/drawing/texture.h"

#include <boost/describe/enum.hpp>

#include <filesystem>
#include <string>

enum class SpriteFill { Stretched, Sliced, Tiled };
BOOST_DESCRIBE_ENUM(SpriteFill, Stretched, Sliced, Tiled)

// A picture, or a part of one, as it stands in the world.
struct Sprite {
    std::shared_ptr<Texture> texture;
    Box pixels;              // the part shown, from the picture's upper left
    Vec2 pivot{0.5f, 0.5f};  // the point at the object's place: 0..1 from the lower left
    Vec4 border;             // left, top, right, bottom, in units: what keeps its size when it is sliced
    float pixelsPerUnit = 1;

    // From a picture's file. Beside the authored one there may be notes of the same name:
    // { "pivot": [x, y], "border": [left, top, right, bottom] or one number, "pixelsPerUnit": n }
    static std::shared_ptr<Sprite> Open(const std::string& key, const std::filesystem::path& file);

    // The whole of a picture; none if there is no picture.
    static std::shared_ptr<Sprite> Make(std::shared_ptr<Texture> texture, float pixelsPerUnit = 1);

    Vec2 Size() const { return pixels.Size() / pixelsPerUnit; }  // in units
    Box Bounds() const { return BoundsOf(Size()); }              // around the pivot
    Box BoundsOf(Vec2 size) const { return {-pivot * size, (Vec2{1, 1} - pivot) * size}; }
    Box Uv() const { return {pixels.min / texture->Size(), pixels.max / texture->Size()}; }

    // Adds the triangles of a sprite that fills the box. `borderScale` makes the kept border larger.
    void AddTo(Mesh& mesh, const Box& place, const Color& color, SpriteFill fill = SpriteFill::Stretched,
               float borderScale = 1) const;

private:
    void AddSliced(Mesh& mesh, const Box& place, const Color& color, float borderScale) const;
    void AddTiled(Mesh& mesh, const Box& place, const Color& color) const;
};
