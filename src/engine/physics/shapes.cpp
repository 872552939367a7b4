/*
 * Turns collider parts into Box2D shapes and measures the gaps between them. CutConvex splits an
 * outline into pieces that a Box2D polygon can hold. AddPlaced carries such pieces, circles and
 * lines through an affine place into metres and appends them to a list. AreTouching compares two
 * such lists pair by pair, so both must be placed in the same space. Shapes leave AddPlaced with
 * sharp edges; Rounded gives areas and lines Box2D's skin when they are to become fixtures.
 */
#include "engine/physics/shapes.h"

#include <box2d/b2_distance.h>

#include <boost/container/static_vector.hpp>

#include <algorithm>

namespace shapes {

namespace {

constexpr float FlatArea = 1e-6f;  // of a shape in square metres: a tenth of a unit each way

float Cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }
// Twice the signed area of the triangle, positive where the way from a over b to c turns left:
// (0,0), (1,0), (0,1) gives 1.
float Cross(Vec2 a, Vec2 b, Vec2 c) { return Cross(b - a, c - a); }

float Area(std::span<const Vec2> outline) {  // positive against the clock
    float twice = 0;
    for (std::size_t i = 0; i < outline.size(); ++i) twice += Cross(outline[i], outline[(i + 1) % outline.size()]);
    return twice / 2;
}

// Looks for right turns, so the outline has to run against the clock. Corners on a straight line
// give 0 and pass.
bool IsConvex(std::span<const Vec2> outline) {
    const std::size_t count = outline.size();
    for (std::size_t i = 0; i < count; ++i)
        if (Cross(outline[i], outline[(i + 1) % count], outline[(i + 2) % count]) < 0) return false;
    return true;
}

// Points on an edge count as inside. The triangle must run against the clock, which IsEar makes
// sure of before it asks.
bool IsInside(Vec2 p, Vec2 a, Vec2 b, Vec2 c) {
    return Cross(a, b, p) >= 0 && Cross(b, c, p) >= 0 && Cross(c, a, p) >= 0;
}

// Whether the corner at `i` sticks out and no other corner lies in the triangle it makes.
bool IsEar(const std::vector<Vec2>& outline, std::size_t i) {
    const std::size_t count = outline.size();
    const Vec2 a = outline[(i + count - 1) % count], b = outline[i], c = outline[(i + 1) % count];
    if (Cross(a, b, c) <= 0) return false;
    // Corners are compared by place, not by index, so another corner at the same spot as a, b or c
    // doesn't spoil the ear.
    return std::none_of(outline.begin(), outline.end(),
                        [&](Vec2 p) { return p != a && p != b && p != c && IsInside(p, a, b, c); });
}

// Filled by hand, since Set would move corners that lie close together and refuse thin shapes.
void AddArea(std::span<b2Vec2> corners, std::vector<Shape>& shapes) {
    float twiceArea = 0;
    for (std::size_t i = 1; i + 1 < corners.size(); ++i)
        twiceArea += b2Cross(corners[i] - corners[0], corners[i + 1] - corners[0]);
    if (std::abs(twiceArea) < FlatArea) return;
    // The normals below point outwards only if the corners run against the clock: an edge along
    // (1, 0) gets (0, -1), which is down and out of the area above it.
    if (twiceArea < 0) std::reverse(corners.begin(), corners.end());  // mirrored

    auto& shape = std::get<b2PolygonShape>(shapes.emplace_back(std::in_place_type<b2PolygonShape>));
    shape.m_radius = 0;  // Box2D would round the corners off; a hit is judged by what is drawn
    shape.m_count = static_cast<int>(corners.size());
    for (int i = 0; i < shape.m_count; ++i) {
        b2Vec2 along = corners[(i + 1) % corners.size()] - corners[i];
        along.Normalize();
        shape.m_vertices[i] = corners[i];
        shape.m_normals[i] = b2Cross(along, 1.0f);
        shape.m_centroid += (1.0f / shape.m_count) * corners[i];
    }
}

// In units, and 0 when the shapes overlap. Both are placed already, hence the identity transforms.
// Radii are taken off: a circle of 0.5 m whose centre is 0.8 m from a sharp edge leaves 0.3 m,
// that is 30 units.
float Gap(const Shape& a, const Shape& b) {
    b2DistanceInput input;
    input.proxyA.Set(&Base(a), 0);
    input.proxyB.Set(&Base(b), 0);
    input.transformA.SetIdentity();
    input.transformB.SetIdentity();
    input.useRadii = true;
    b2SimplexCache cache;
    cache.count = 0;
    b2DistanceOutput output;
    b2Distance(&output, &cache, &input);
    return output.distance * UnitsPerMetre;
}

}  // namespace

// The number of points picks the shape: one makes a circle, two a line, more an area; none adds
// nothing. There may be at most b2_maxPolygonVertices of them.
void AddPlaced(const ColliderPart& part, const Affine& place, std::vector<Shape>& shapes) {
    boost::container::static_vector<b2Vec2, b2_maxPolygonVertices> points;
    for (Vec2 point : part.points) points.push_back(ToMetres(place.Point(point)));

    if (points.size() == 1) {
        // A circle stays one under uneven scale and takes the longer axis: radius 50 with axes of
        // length 2 and 1 becomes 100 units, or 1 m.
        const float scale = std::max(place.right.Length(), place.up.Length());
        if (part.radius * scale <= 0) return;
        auto& circle = std::get<b2CircleShape>(shapes.emplace_back(std::in_place_type<b2CircleShape>));
        circle.m_p = points[0];
        circle.m_radius = part.radius * scale / UnitsPerMetre;
    } else if (points.size() == 2) {
        auto& line = std::get<b2EdgeShape>(shapes.emplace_back(std::in_place_type<b2EdgeShape>));
        line.SetTwoSided(points[0], points[1]);
        line.m_radius = 0;
    } else {
        AddArea(points, shapes);
    }
}

bool AreTouching(const std::vector<Shape>& some, const std::vector<Shape>& others, float gapInUnits) {
    for (const Shape& a : some)
        for (const Shape& b : others)
            if (Gap(a, b) <= gapInUnits) return true;
    return false;
}

b2Shape& Rounded(Shape& shape) {
    if (auto* area = std::get_if<b2PolygonShape>(&shape)) area->m_radius = b2_polygonRadius;
    if (auto* line = std::get_if<b2EdgeShape>(&shape)) line->m_radius = b2_polygonRadius;
    return std::visit([](auto& s) -> b2Shape& { return s; }, shape);
}

std::vector<ColliderPart> CutConvex(std::span<const Vec2> outline) {
    std::vector<Vec2> rest(outline.begin(), outline.end());
    rest.erase(std::unique(rest.begin(), rest.end()), rest.end());
    if (Area(rest) < 0) std::reverse(rest.begin(), rest.end());

    std::vector<ColliderPart> parts;
    // Each pass cuts off one triangle and drops its middle corner, so the loop ends. With Box2D's
    // usual limit of 8, a convex outline of 10 corners yields two triangles and one area of 8.
    while (rest.size() > 3 && (rest.size() > b2_maxPolygonVertices || !IsConvex(rest))) {
        std::size_t ear = 0;
        while (ear < rest.size() && !IsEar(rest, ear)) ++ear;
        if (ear == rest.size()) ear = 0;  // the outline crosses itself: cut anywhere rather than not at all
        const std::size_t count = rest.size();
        parts.push_back({{rest[(ear + count - 1) % count], rest[ear], rest[(ear + 1) % count]}});
        rest.erase(rest.begin() + static_cast<std::ptrdiff_t>(ear));
    }
    if (rest.size() >= 3) parts.push_back({std::move(rest)});
    return parts;
}

}  // namespace shapes
