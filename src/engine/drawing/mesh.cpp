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

Box Mesh::Bounds() const {
    if (vertices.empty()) return {};
    Box whole{vertices.front().position, vertices.front().position};
    for (const Vertex& vertex : vertices) whole = whole.Including(vertex.position);
    return whole;
}

bool Mesh::IsOneQuad() const {
    if (vertices.size() != 4) return false;
    const Vec2 upperLeft = vertices[0].position, lowerRight = vertices[2].position;
    return vertices[1].position == Vec2{lowerRight.x, upperLeft.y} &&
           vertices[3].position == Vec2{upperLeft.x, lowerRight.y};
}

// A picture in one piece becomes a grid, one of tiles, slices or cut edges ever smaller triangles.
void Mesh::Divide(int columns, int rows) {
    if (!IsOneQuad()) {
        const Vec2 size = Bounds().Size();
        return Halve(std::max(size.x / columns, size.y / rows));
    }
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

// Each triangle at its longest side, until none is longer than that. Neighbours are halved at the same places.
void Mesh::Halve(float longest) {
    if (longest <= 0) return;
    for (std::size_t i = 0; i + 2 < indices.size();) {
        const auto length = [&](int side) {
            return (vertices[indices[i + (side + 1) % 3]].position - vertices[indices[i + side]].position).Length();
        };
        const int side = length(0) >= length(1) && length(0) >= length(2) ? 0 : length(1) >= length(2) ? 1 : 2;
        if (length(side) <= longest) {
            i += 3;
            continue;
        }
        const int from = indices[i + side], to = indices[i + (side + 1) % 3], across = indices[i + (side + 2) % 3];
        const int middle = static_cast<int>(vertices.size());
        vertices.push_back(Lerp(vertices[from], vertices[to], 0.5f));
        indices[i + (side + 1) % 3] = middle;
        indices.insert(indices.end(), {middle, to, across});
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
