#pragma once

#include "engine/drawing/painter.h"

#include <functional>
#include <vector>

// Triangles being put together.
struct Mesh {
    std::vector<Vertex> vertices;
    std::vector<int> indices;

    void Clear();
    void AddQuad(const Box& place, const Box& uv, const Color& color);  // uv.min: the upper left corner
    void Divide(int columns, int rows);                                 // finely enough to be bent
    void MoveTo(const Affine& place);
    Box Bounds() const;

    // An empty one to build in. It keeps its memory, so that drawing takes none; the next call empties it.
    static Mesh& Scratch();

private:
    bool IsOneQuad() const;
    void Halve(float longest);
};

inline Vertex Lerp(const Vertex& from, const Vertex& to, float t) {
    return {Lerp(from.position, to.position, t), Lerp(from.uv, to.uv, t), Lerp(from.color, to.color, t)};
}

// Moves or colours the vertices of a picture each time before it is drawn: waves, a moving road. They
// are relative to the picture's object.
using MeshEffect = std::function<void(Mesh&)>;
