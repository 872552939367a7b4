#pragma once

#include "engine/base/geometry.h"

#include <span>

class Texture;

struct Vertex {
    Vec2 position;  // in the world
    Vec2 uv;        // 0..1, the origin at the picture's upper left
    Color color;
};

enum class Blend { Normal, Additive, Multiply, Mask };

// Takes triangles in drawing order. World units become pixels of the current camera.
class Painter {
public:
    virtual ~Painter() = default;
    virtual void Triangles(const Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices,
                           Blend blend = Blend::Normal) = 0;
    virtual const Affine& ToPixels() const = 0;  // from the world to the pixels drawn on, whose y points down
    virtual void PushClip(const Box& worldBox) = 0;
    virtual void PopClip() = 0;
};
