#pragma once

#include "engine/base/geometry.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <optional>

// Static and kinematic bodies push others without being pushed; a static one has no velocity.
enum class BodyKind { Static, Kinematic, Dynamic };
BOOST_DESCRIBE_ENUM(BodyKind, Static, Kinematic, Dynamic)

// Moves its object, and the solid colliders on and below it, in fixed steps: by its velocity, by gravity
// and by what it runs into. Code may still place the object at any time; the body goes on from there.
// Solid colliders without a body stand still or follow their objects.
class Body2D final : public Component {
    BOOST_DESCRIBE_CLASS(Body2D, (Component), (), (),
                         (_kind, _gravityScale, _damping, _isXFrozen, _isYFrozen, _isRotationFrozen))

public:
    BodyKind Kind() const { return _kind; }
    void SetKind(BodyKind kind);

    Vec2 Velocity() const { return _velocity; }  // units a second, exactly 0 at rest
    void SetVelocity(Vec2 velocity);
    void SetGravityScale(float scale);
    void Freeze(bool x, bool y, bool rotation);
    Affine Axes() const;  // x and y as its board has them, which may lean; on its side that is as good as straight
    bool IsHeld() const { return _isXFrozen && _isYFrozen && _isRotationFrozen; }  // it can't move at all

    // In degrees. Unlike the object's angle it goes on counting over full turns.
    float Angle() const;
    void SetAngle(float degrees);
    void TurnTo(float degrees);  // within the next fixed step, as far as nothing is in the way

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class Simulation;

    BodyKind _kind = BodyKind::Dynamic;
    float _gravityScale = 1, _damping = 0;
    bool _isXFrozen = false, _isYFrozen = false, _isRotationFrozen = false;

    Vec2 _velocity;
    float _turned = 0;  // full turns in the angle, in degrees
    std::optional<float> _goal;
    bool _isVelocitySet = false, _isSetUp = false;  // whether the simulation knows
};
