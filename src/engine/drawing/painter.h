#pragma once

#include "engine/base/geometry.h"

#include <span>

class Texture;

struct Vertex {
    Vec2 position;  // in the world
    Vec2 uv;        // 0..1, the origin at the picture's upper left
    Color color;
};

// How new pixels meet those below. The last two change a layer by the shape drawn, whatever its colours.
enum class Blend {
    Normal,
    Additive,
    Multiply,
    Mask,   // keeps what is below only where the shape is
    Erase,  // takes it away there
};

// Takes triangles in drawing order. World units become pixels of the current camera.
class Painter {
public:
    virtual ~Painter() = default;

    // Without a texture the vertices' own colours show. The texture must stay until the frame is drawn.
    virtual void Triangles(const Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices,
                           Blend blend = Blend::Normal) = 0;
    virtual const Affine& ToPixels() const = 0;  // from the world to the pixels drawn on, whose y points down

    // Until PopClip only what lies in the box is drawn, and in those pushed before.
    virtual void PushClip(const Box& worldBox) = 0;
    virtual void PopClip() = 0;
    virtual void PushWholeScreen() { PushClip({{-1e6f, -1e6f}, {1e6f, 1e6f}}); }  // whatever was pushed before

    // What is drawn between the two comes on a clear sheet of its own, which is then laid on what was there
    // before: faded as one, or as a mask for it.
    virtual void BeginLayer() {}
    virtual void EndLayer(float /*alpha*/ = 1, Blend /*blend*/ = Blend::Normal) {}
};
