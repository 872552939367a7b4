#include "kits/falling_thing.h"

#include "engine/physics/body.h"
#include "engine/reflection/register.h"

#include <cmath>

void FallingThing::Init() {
    auto* body = Object().Get<Body2D>();
    _body = body ? *body : Object().AddComponent<Body2D>();
    ChangeMovability(false);
}

void FallingThing::ChangeMovability(bool isDynamic) {
    _body->Freeze(true, !isDynamic, true);
    _body->SetVelocity({});
}

float FallingThing::Speed() const { return std::abs(_body->Axes().InversePoint(_body->Velocity()).y); }

void FallingThing::LeaveWall(int quartersTurned) {
    const float clearance = _clearance * Object().Parent()->Scale().y;
    const Vec2 aside = _body->Axes().right * (static_cast<float>(quartersTurned) * clearance);
    Object().SetPosition(Object().Position() - Vec3(aside));
}

REGISTER_COMPONENT(FallingThing);
