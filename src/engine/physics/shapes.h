#pragma once

// The meeting point with Box2D, for the sources of this folder only. Box2D thinks in metres.

#include "engine/physics/collider.h"

#include <box2d/box2d.h>

#include <span>
#include <variant>

namespace shapes {

constexpr float UnitsPerMetre = 100;

inline b2Vec2 ToMetres(Vec2 v) { return {v.x / UnitsPerMetre, v.y / UnitsPerMetre}; }
inline Vec2 ToUnits(const b2Vec2& v) { return {v.x * UnitsPerMetre, v.y * UnitsPerMetre}; }
inline Box ToUnits(const b2AABB& box) { return {ToUnits(box.lowerBound), ToUnits(box.upperBound)}; }
inline b2AABB ToMetres(const Box& box) { return {ToMetres(box.min), ToMetres(box.max)}; }
inline b2Transform Here() { return {b2Vec2(0, 0), b2Rot(0)}; }  // for shapes that are placed already

using Shape = std::variant<b2PolygonShape, b2CircleShape, b2EdgeShape>;
inline const b2Shape& Base(const Shape& shape) {
    return std::visit([](const auto& s) -> const b2Shape& { return s; }, shape);
}

// Appends the part as seen from outside `place`. What has been flattened to nothing is left out.
void AddPlaced(const ColliderPart& part, const Affine& place, std::vector<Shape>& shapes);

constexpr float RoundingGap = 0.02f;  // units that rounding may put between edges that meet
constexpr float RestingGap = 2;       // units that bodies at rest keep between each other

bool AreTouching(const std::vector<Shape>& some, const std::vector<Shape>& others, float gapInUnits);
bool Block(const Collider2D& a, const Collider2D& b);  // both are solid, and one has a body that can be stopped

// With the rounding that keeps bodies apart.
b2Shape& Rounded(Shape& shape);

// Cuts an outline into convex areas small enough for Box2D.
std::vector<ColliderPart> CutConvex(std::span<const Vec2> outline);

}  // namespace shapes

// A collider's shapes in the world, and the place for which they hold.
struct Collider2D::Shapes {
    std::vector<ColliderPart> parts;  // in the object's own units, offset included
    bool arePartsStale = true;

    std::vector<shapes::Shape> placed;
    b2AABB bounds{};
    unsigned placeVersion = 0;
    unsigned partsVersion = 0, version = 0;  // grow with every change of parts, and of anything above

    // Kept by Physics.
    int proxy = b2_nullNode;  // in its tree, as of proxyVersion
    unsigned proxyVersion = 0;
    bool isListed = false;        // between enabled and disabled
    bool isKnown = false;         // listed or still in a contact
    unsigned contactVersion = 0;  // the version for which its contacts were found
};
