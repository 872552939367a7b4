#include "engine/drawing/mesh.h"

void Mesh::Clear() {
    vertices.clear();
    indices.clear();
}

void Mesh::AddQuad(const Box& place, const Box& uv, const Color& color) {
    const int first = static_cast<int>(vertices.size());
    vertices.insert(vertices.end(), {{{place.min.x, place.max.y}, uv.min, color},
                                     {place.max, {uv.max.x, uv.min.y}, color},
                                     {{place.max.x, place.min.y}, uv.max, color},
                                     {place.min, {uv.min.x, uv.max.y}, color}});
    indices.insert(indices.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
}

void Mesh::Divide(int columns, int rows) {
    if (vertices.size() < 4) return;
    const Vertex upperLeft = vertices[0], lowerRight = vertices[2];
    Clear();
    for (int row = 0; row <= rows; ++row)
        for (int column = 0; column <= columns; ++column) {
            const Vec2 part{static_cast<float>(column) / columns, static_cast<float>(row) / rows};
            const auto between = [&](Vec2 from, Vec2 to) { return from + (to - from) * part; };
            vertices.push_back({between(upperLeft.position, lowerRight.position), between(upperLeft.uv, lowerRight.uv),
                                upperLeft.color});
        }
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column) {
            const int upper = row * (columns + 1) + column, lower = upper + columns + 1;
            indices.insert(indices.end(), {upper, upper + 1, lower + 1, upper, lower + 1, lower});
        }
}

void Mesh::MoveTo(const Affine& place) {
    for (Vertex& vertex : vertices) vertex.position = place.Point(vertex.position);
}

Mesh& Mesh::Scratch() {
    static Mesh mesh;
    mesh.Clear();
    return mesh;
}
