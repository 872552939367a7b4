#include "engine/drawing/fill.h"

#include <array>

// Everything is cut along straight lines: once for a bar, twice for a slice of up to half a turn. A larger
// slice is made of a half turn and the rest.

namespace {

constexpr float Side(Vec2 direction, Vec2 way) { return direction.x * way.y - direction.y * way.x; }

// Adds what lies to the left of a line through a point.
void AddCut(const Mesh& from, Vec2 point, Vec2 direction, Mesh& to) {
    for (std::size_t i = 0; i + 2 < from.indices.size(); i += 3) {
        const int first = static_cast<int>(to.vertices.size());
        for (int corner = 0; corner < 3; ++corner) {
            const Vertex& a = from.vertices[from.indices[i + corner]];
            const Vertex& b = from.vertices[from.indices[i + (corner + 1) % 3]];
            const float sideA = Side(direction, a.position - point), sideB = Side(direction, b.position - point);
            if (sideA >= 0) to.vertices.push_back(a);
            if ((sideA > 0 && sideB < 0) || (sideA < 0 && sideB > 0))
                to.vertices.push_back(Lerp(a, b, sideA / (sideA - sideB)));
        }
        for (int last = first + 2; last < static_cast<int>(to.vertices.size()); ++last)
            for (int corner : {first, last - 1, last}) to.indices.push_back(corner);
    }
}

Vec2 Hand(float degrees) { return Affine::FromPlace({}, degrees, {1, 1}).right; }

// Adds what a hand sweeps over, against the clock, from one angle to another at most half a turn away.
void AddSlice(const Mesh& from, Vec2 middle, float start, float end, Mesh& to) {
    static Mesh half;
    half.Clear();
    AddCut(from, middle, Hand(start), half);
    AddCut(half, middle, -Hand(end), to);
}

struct Sweep {
    Vec2 middle;  // as part of the box
    float start;  // degrees, where the hand stands when it goes against the clock
    float whole;
};

Sweep SweepOf(FillMethod method, int origin) {
    constexpr std::array<Vec2, 4> Corners{{{0, 0}, {0, 1}, {1, 1}, {1, 0}}};
    constexpr std::array<Vec2, 4> Edges{{{.5f, 0}, {0, .5f}, {.5f, 1}, {1, .5f}}};
    constexpr std::array<float, 4> Turns{-90, 0, 90, 180};
    const int place = std::clamp(origin, 0, 3);
    if (method == FillMethod::Radial90) return {Corners[place], -90.0f * place, 90};
    if (method == FillMethod::Radial180) return {Edges[place], -90.0f * place, 180};
    return {{.5f, .5f}, Turns[place], 360};
}

}  // namespace

void CutToFill(Mesh& mesh, const Box& box, const Fill& fill) {
    if (fill.method == FillMethod::None || fill.amount >= 1) return;
    static Mesh whole;
    std::swap(mesh, whole);
    mesh.Clear();
    if (fill.amount <= 0) return;

    if (fill.method == FillMethod::Horizontal || fill.method == FillMethod::Vertical) {
        const Vec2 along = fill.method == FillMethod::Horizontal ? Vec2{1, 0} : Vec2{0, 1};
        const float part = fill.origin == 0 ? fill.amount : 1 - fill.amount;
        const Vec2 up{-along.y, along.x};
        return AddCut(whole, box.min + box.Size() * part, fill.origin == 0 ? up : -up, mesh);
    }

    const Sweep sweep = SweepOf(fill.method, fill.origin);
    const Vec2 middle = box.min + box.Size() * sweep.middle;
    const float swept = sweep.whole * fill.amount;
    const bool isWholeTurn = sweep.whole == 360;
    const float start = !fill.isClockwise ? sweep.start : sweep.start + (isWholeTurn ? 0 : sweep.whole) - swept;
    AddSlice(whole, middle, start, start + std::min(swept, 180.0f), mesh);
    if (swept > 180) AddSlice(whole, middle, start + 180, start + swept, mesh);
}

void Fillable::SetFill(FillMethod method, int origin, bool isClockwise) {
    _fillMethod = method;
    _fillOrigin = origin;
    _fillClockwise = isClockwise;
}

// What is filled without saying how is a bar.
void Fillable::Cut(Mesh& mesh, const Box& box) const {
    const FillMethod method = _fillMethod == FillMethod::None ? FillMethod::Horizontal : _fillMethod;
    CutToFill(mesh, box, {method, _fillOrigin, _fillAmount, _fillClockwise});
}
