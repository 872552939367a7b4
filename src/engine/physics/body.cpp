#include "engine/physics/body.h"

#include "engine/objects/scene_object.h"
#include "engine/physics/physics.h"
#include "engine/physics/simulation.h"
#include "engine/reflection/register.h"

#include <cmath>

void Body2D::OnEnabled() { Physics::Get().Bodies().Add(*this); }
void Body2D::OnDisabled() { Physics::Get().Bodies().Remove(*this); }

void Body2D::SetKind(BodyKind kind) {
    _kind = kind;
    _isSetUp = false;
}

void Body2D::SetVelocity(Vec2 velocity) {
    _velocity = velocity;
    _isVelocitySet = true;
}

void Body2D::SetGravityScale(float scale) {
    _gravityScale = scale;
    _isSetUp = false;
}

void Body2D::Freeze(bool x, bool y, bool rotation) {
    _isXFrozen = x;
    _isYFrozen = y;
    _isRotationFrozen = rotation;
    _isSetUp = false;
}

Affine Body2D::Axes() const {
    const SceneObject* board = Object().Parent();
    return Affine::FromPlace({}, board ? std::remainder(board->Angle(), 90.0f) : 0, {1, 1});
}

float Body2D::Angle() const { return Object().Angle() + _turned; }

void Body2D::SetAngle(float degrees) {
    Object().SetAngle(degrees);
    _turned = 360 * std::round((degrees - Object().Angle()) / 360);
    _goal.reset();
}

void Body2D::TurnTo(float degrees) { _goal = degrees; }

REGISTER_COMPONENT(Body2D);
