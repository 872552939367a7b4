#pragma once

#include "engine/input/touchable.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <memory>
#include <vector>

class Body2D;

// A convex part of a collider: one point is a circle, two are a line, more are an area.
struct ColliderPart {
    std::vector<Vec2> points;
    float radius = 0;
};

// An area that belongs to an object and follows its place, angle and scale: it catches the pointer,
// meets other colliders and stands in the way of bodies. A trigger lets everything pass.
class Collider2D : public Component, public ITouchable {
    BOOST_DESCRIBE_CLASS(Collider2D, (Component), (SetTrigger), (), (_offset, _isTrigger, _friction, _bounciness))

public:
    Collider2D();
    ~Collider2D() override;

    bool IsTrigger() const { return _isTrigger; }
    void SetTrigger(bool isTrigger);
    Vec2 Offset() const { return _offset; }
    void SetOffset(Vec2 offset);
    float Friction() const { return _friction; }
    float Bounciness() const { return _bounciness; }

    // As the object stands at the call.
    Box Bounds() const;
    bool Contains(Vec2 world) const override;
    bool Touches(const Collider2D& other) const;  // never while one of them is switched off
    std::vector<Vec2> Triangles() const;          // its area in the world, three corners each

    Body2D* Body() const;  // the one that carries it: on its object or the nearest one above

protected:
    void OnEnabled() override;
    void OnDisabled() override;

    virtual std::vector<ColliderPart> Parts() const = 0;  // around the offset, in the object's own units
    void Reshape();                                       // after a change of what Parts says

private:
    friend class Physics;
    friend class Simulation;
    struct Shapes;
    const Shapes& Place() const;

    Vec2 _offset;
    bool _isTrigger = false;
    float _friction = 0.4f, _bounciness = 0;

    std::unique_ptr<Shapes> _shapes;
};

class BoxCollider2D final : public Collider2D {
    BOOST_DESCRIBE_CLASS(BoxCollider2D, (Collider2D), (), (), (_size))

public:
    Vec2 Size() const { return _size; }
    void SetSize(Vec2 size);

protected:
    std::vector<ColliderPart> Parts() const override;

private:
    Vec2 _size{100, 100};
};

class CircleCollider2D final : public Collider2D {
    BOOST_DESCRIBE_CLASS(CircleCollider2D, (Collider2D), (), (), (_radius))

public:
    float Radius() const { return _radius; }
    void SetRadius(float radius);

protected:
    std::vector<ColliderPart> Parts() const override;

private:
    float _radius = 50;
};

// The area inside an outline that may have dents but doesn't cross itself.
class PolygonCollider2D final : public Collider2D {
    BOOST_DESCRIBE_CLASS(PolygonCollider2D, (Collider2D), (), (), (_points))

public:
    const std::vector<Vec2>& Points() const { return _points; }
    void SetPoints(std::vector<Vec2> points);

protected:
    std::vector<ColliderPart> Parts() const override;

private:
    std::vector<Vec2> _points;
};

// A line that stands in the way but has no inside.
class EdgeCollider2D final : public Collider2D {
    BOOST_DESCRIBE_CLASS(EdgeCollider2D, (Collider2D), (), (), (_points))

public:
    const std::vector<Vec2>& Points() const { return _points; }
    void SetPoints(std::vector<Vec2> points);

protected:
    std::vector<ColliderPart> Parts() const override;

private:
    std::vector<Vec2> _points;
};
