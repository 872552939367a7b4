#include "engine/physics/collider.h"

#include "engine/objects/interfaces.h"
#include "engine/objects/scene_object.h"
#include "engine/physics/body.h"
#include "engine/physics/physics.h"
#include "engine/physics/shapes.h"
#include "engine/reflection/register.h"

#include <algorithm>

namespace {

bool IsPushed(const Collider2D& collider) {
    const Body2D* body = collider.Body();
    return body && body->Kind() == BodyKind::Dynamic;
}

}  // namespace

Collider2D::Collider2D() : _shapes(std::make_unique<Shapes>()) {}

Collider2D::~Collider2D() {
    if (_shapes->isKnown) Physics::Get().Forget(*this);
}

void Collider2D::OnEnabled() { Physics::Get().Add(*this); }
void Collider2D::OnDisabled() { Physics::Get().Remove(*this); }

void Collider2D::SetTrigger(bool isTrigger) {
    _isTrigger = isTrigger;
    ++_shapes->version;
}

void Collider2D::SetOffset(Vec2 offset) {
    _offset = offset;
    Reshape();
}

void Collider2D::Reshape() { _shapes->arePartsStale = true; }

// The shapes for the object's present place, made anew only after it has changed.
const Collider2D::Shapes& Collider2D::Place() const {
    Shapes& shapes = *_shapes;
    const unsigned placeVersion = Object().PlaceVersion();
    if (!shapes.arePartsStale && shapes.placeVersion == placeVersion) return shapes;
    if (shapes.arePartsStale) {
        shapes.parts = Parts();
        ++shapes.partsVersion;
        for (ColliderPart& part : shapes.parts)
            for (Vec2& point : part.points) point += _offset;
    }
    shapes.arePartsStale = false;
    shapes.placeVersion = placeVersion;
    ++shapes.version;

    shapes.placed.clear();
    for (const ColliderPart& part : shapes.parts) shapes::AddPlaced(part, Object().ToWorld(), shapes.placed);

    const b2Vec2 origin = shapes::ToMetres(Object().Position());
    shapes.bounds = {origin, origin};
    for (std::size_t i = 0; i < shapes.placed.size(); ++i) {
        b2AABB bounds;
        shapes::Base(shapes.placed[i]).ComputeAABB(&bounds, shapes::Here(), 0);
        if (i == 0) shapes.bounds = bounds;
        shapes.bounds.Combine(bounds);
    }
    return shapes;
}

Box Collider2D::Bounds() const { return shapes::ToUnits(Place().bounds); }

bool Collider2D::Contains(Vec2 world) const {
    const Shapes& shapes = Place();
    if (!shapes::ToUnits(shapes.bounds).Contains(world)) return false;
    return std::any_of(shapes.placed.begin(), shapes.placed.end(), [&](const auto& shape) {
        return shapes::Base(shape).TestPoint(shapes::Here(), shapes::ToMetres(world));
    });
}

// A scene that is just waking up may ask before they are listed.
bool Collider2D::Touches(const Collider2D& other) const {
    if (!IsActiveAndEnabled() || !other.IsActiveAndEnabled()) return false;
    const Box box = Bounds();
    const Vec2 reach{shapes::RestingGap, shapes::RestingGap};
    if (!Box{box.min - reach, box.max + reach}.Overlaps(other.Bounds())) return false;
    const float gap = shapes::Block(*this, other) ? shapes::RestingGap : shapes::RoundingGap;
    return shapes::AreTouching(_shapes->placed, other._shapes->placed, gap);
}

bool shapes::Block(const Collider2D& a, const Collider2D& b) {
    return !a.IsTrigger() && !b.IsTrigger() && (IsPushed(a) || IsPushed(b));
}

std::vector<Vec2> Collider2D::Triangles() const {
    constexpr int CircleCorners = 24;
    Place();
    std::vector<Vec2> triangles;
    for (const ColliderPart& part : _shapes->parts) {
        std::vector<Vec2> points = part.points;
        if (points.size() == 1)
            for (int i = 0; i < CircleCorners; ++i) {
                const float angle = 2 * Pi * static_cast<float>(i) / CircleCorners;
                points.push_back(part.points[0] + Vec2{std::cos(angle), std::sin(angle)} * part.radius);
            }
        if (part.points.size() == 1) points.erase(points.begin());
        for (std::size_t i = 1; i + 1 < points.size(); ++i)
            for (Vec2 corner : {points[0], points[i], points[i + 1]})
                triangles.push_back(Object().ToWorld().Point(corner));
    }
    return triangles;
}

Body2D* Collider2D::Body() const {
    for (const SceneObject* object = &Object(); object; object = object->Parent())
        for (Component* component : object->Components())
            if (HasAny<Body2D>(*component)) return static_cast<Body2D*>(component);
    return nullptr;
}

// ---- the kinds

void BoxCollider2D::SetSize(Vec2 size) {
    _size = size;
    Reshape();
}

std::vector<ColliderPart> BoxCollider2D::Parts() const {
    const Vec2 half = _size / 2;
    return {{{{-half.x, -half.y}, {half.x, -half.y}, {half.x, half.y}, {-half.x, half.y}}}};
}

void CircleCollider2D::SetRadius(float radius) {
    _radius = radius;
    Reshape();
}

std::vector<ColliderPart> CircleCollider2D::Parts() const { return {{{{0, 0}}, _radius}}; }

void PolygonCollider2D::SetPoints(std::vector<Vec2> points) {
    _points = std::move(points);
    Reshape();
}

std::vector<ColliderPart> PolygonCollider2D::Parts() const { return shapes::CutConvex(_points); }

void EdgeCollider2D::SetPoints(std::vector<Vec2> points) {
    _points = std::move(points);
    Reshape();
}

std::vector<ColliderPart> EdgeCollider2D::Parts() const {
    std::vector<ColliderPart> parts;
    for (std::size_t i = 1; i < _points.size(); ++i) parts.push_back({{_points[i - 1], _points[i]}});
    return parts;
}

REGISTER_COMPONENT(BoxCollider2D);
REGISTER_COMPONENT(CircleCollider2D);
REGISTER_COMPONENT(PolygonCollider2D);
REGISTER_COMPONENT(EdgeCollider2D);
