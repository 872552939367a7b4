/*
 * Keeps a Box2D world in step with the scene. Step first pushes places and velocities of the
 * components into their bodies, then fits the colliders as fixtures, lets Box2D run, and pulls the
 * results back into the objects. The bodies and the solids are the shared state: a solid hangs
 * either on a component's body or on a kinematic one of its own. Version numbers tell what has
 * changed since the last step, so that unchanged fixtures and places are left alone. Frozen axes
 * are held by joints to the ground, and PreSolve drops the contacts that would jam a body on such
 * a rail.
 */
#include "engine/physics/simulation.h"

#include "engine/input/input_lock.h"
#include "engine/objects/world.h"
#include "engine/physics/body.h"

#include <algorithm>
#include <limits>

namespace {

using shapes::ToMetres;
using shapes::ToUnits;

constexpr float Gravity = -9.81f;   // metres a second, each second
constexpr float Unmoved = 1e-4f;    // metres or radians that are only rounding
constexpr float Stillness = 0.05f;  // units a second that are only rounding

// In one step, a wall that moves further has been put elsewhere and hits nothing on its way.
constexpr float LongestSweep = 0.2f, WidestSweep = 0.2f;  // metres, radians

float ToRadians(float degrees) { return degrees * Pi / 180; }
float ToDegrees(float radians) { return radians * 180 / Pi; }

struct Way {
    b2Vec2 move{0, 0};  // Box2D's own default is no value at all
    float turn = 0;
    bool IsNone() const { return move.Length() < Unmoved && std::abs(turn) < Unmoved; }
};

// What the body lacks to stand where its object stands. The remainder picks the shorter turn: an
// object at 350 degrees and a body at 10 give -20, not 340.
Way WayTo(const SceneObject& object, const b2Body& body) {
    return {ToMetres(object.Position()) - body.GetPosition(),
            std::remainder(ToRadians(object.Angle()) - body.GetAngle(), 2 * Pi)};
}

void Put(b2Body& body, const Way& way) {
    body.SetTransform(body.GetPosition() + way.move, body.GetAngle() + way.turn);
    // A sleeping body would otherwise stay asleep at its new place, even in mid-air.
    body.SetAwake(true);
}

// Gives a body that pushes others the speed with which it reaches its object in this step.
void Sweep(b2Body& body, Way way, b2Vec2 velocity, float seconds) {
    if (way.move.Length() > LongestSweep || std::abs(way.turn) > WidestSweep) {
        Put(body, way);
        // Nothing is left to travel after the jump, so just the given velocity remains.
        way = {};
    }
    if (way.IsNone()) way = {};
    // A way of 0.1 m in a step of 0.02 s makes 5 m/s. Once the object rests this comes to the
    // given velocity alone, which stops the body; a kinematic one would otherwise drift on at its
    // last speed.
    velocity += (1 / seconds) * way.move;
    const float spin = way.turn / seconds;
    if (velocity != body.GetLinearVelocity()) body.SetLinearVelocity(velocity);
    if (spin != body.GetAngularVelocity()) body.SetAngularVelocity(spin);
}

// How a place in the world looks from an object, whose own scale doesn't count.
Affine Within(const SceneObject& object, const Affine& place) {
    const Affine frame = Affine::FromPlace(object.Position(), object.Angle(), {1, 1});
    const auto direction = [&](Vec2 v) {
        // Dot products with the axes undo the turn, which works because the frame has a scale of
        // 1. In a frame turned by 90 degrees, the world's (0, 1) becomes (1, 0).
        return Vec2{v.x * frame.right.x + v.y * frame.right.y, v.x * frame.up.x + v.y * frame.up.y};
    };
    return {direction(place.right), direction(place.up), direction(place.origin - frame.origin)};
}

// The tolerances absorb the rounding that comes from working out a place anew while its carrier
// moves and turns.
bool IsSame(const Affine& a, const Affine& b) {
    return (a.right - b.right).Length() < 1e-4f && (a.up - b.up).Length() < 1e-4f &&
           (a.origin - b.origin).Length() < 0.01f;
}

b2Transform AxesOf(const Body2D& body) {
    const Vec2 right = body.Axes().right;
    b2Transform axes;
    axes.SetIdentity();
    axes.q.c = right.x;
    axes.q.s = right.y;
    return axes;
}

// Whether one would run into the other if it moved up and down, or from side to side.
bool AreInLine(const b2Fixture& a, const b2Fixture& b, const b2Transform& axes, bool isUpright) {
    float from = std::numeric_limits<float>::lowest(), to = std::numeric_limits<float>::max();
    for (const b2Fixture* each : {&a, &b}) {
        b2AABB room;
        each->GetShape()->ComputeAABB(&room, b2MulT(axes, each->GetBody()->GetTransform()), 0);
        // Box2D's bounds include the skin of areas and lines, which isn't part of what is drawn. A
        // circle's radius is its real size and stays.
        const float rounding = each->GetType() == b2Shape::e_circle ? 0 : b2_polygonRadius;
        from = std::max(from, (isUpright ? room.lowerBound.x : room.lowerBound.y) + rounding);
        to = std::min(to, (isUpright ? room.upperBound.x : room.upperBound.y) - rounding);
    }
    return to - from > shapes::RoundingGap / shapes::UnitsPerMetre;
}

}  // namespace

Simulation::Simulation() : _world({0, Gravity}) {
    const b2BodyDef definition;
    _ground = _world.CreateBody(&definition);
    _world.SetContactListener(this);
}

void Simulation::Add(Body2D& component) {
    b2BodyDef definition;
    definition.position = ToMetres(component.Object().Position());
    definition.angle = ToRadians(component.Angle());
    _bodies.push_back({&component, _world.CreateBody(&definition)});
    component._isSetUp = false;
    // Makes the next Push hand over the velocity the component already has. Its type and rail also
    // wait until then.
    component._isVelocitySet = true;
}

void Simulation::Remove(Body2D& component) {
    const auto carried =
        std::find_if(_bodies.begin(), _bodies.end(), [&](const Carried& c) { return c.component == &component; });
    if (carried == _bodies.end()) return;
    // These solids point to the body that goes next. Their fixtures need no care of their own,
    // since Box2D destroys them and the rail together with the body.
    std::erase_if(_solids, [&](const auto& solid) { return solid.second.carrier == &component; });
    _world.DestroyBody(carried->body);
    _bodies.erase(carried);

    // With the last body gone, the solids that remain have bodies of their own. Step does nothing
    // from now on and wouldn't keep them up to date, so they go too and are built anew when
    // needed.
    if (!_bodies.empty()) return;
    for (auto& [collider, solid] : _solids) _world.DestroyBody(solid.body);
    _solids.clear();
}

void Simulation::Remove(const Collider2D& collider) {
    const auto found = _solids.find(&collider);
    if (found == _solids.end()) return;
    Solid& solid = found->second;
    // A carrier's body belongs to its component and may hold other colliders, so just the fixtures
    // of this one are taken off.
    if (solid.carrier)
        for (b2Fixture* fixture : solid.fixtures) solid.body->DestroyFixture(fixture);
    else
        _world.DestroyBody(solid.body);
    _solids.erase(found);
}

void Simulation::Step(float seconds, const std::vector<Collider2D*>& colliders) {
    if (_bodies.empty()) return;
    // Bodies and colliders are all brought up to date before Box2D runs, so that nothing collides
    // with a place of the last frame.
    for (Carried& carried : _bodies) Push(carried, seconds);
    for (Collider2D* collider : colliders) Fit(*collider, seconds);
    _world.Step(seconds, 8, 3);
    for (Carried& carried : _bodies) Pull(carried);
}

// ---- bodies

void Simulation::SetUp(Carried& carried) {
    Body2D& component = *carried.component;
    b2Body& body = *carried.body;
    component._isSetUp = true;

    const bool x = component._isXFrozen, y = component._isYFrozen, rotation = component._isRotationFrozen;
    // Frozen in every way, a dynamic body becomes kinematic: nothing can push it, and it needs no
    // joint.
    const bool isPushed = component._kind == BodyKind::Dynamic && !(x && y && rotation);
    body.SetType(isPushed ? b2_dynamicBody : b2_kinematicBody);
    body.SetGravityScale(component._gravityScale);
    body.SetLinearDamping(component._damping);
    body.SetFixedRotation(rotation);
    if (isPushed && rotation) body.SetAngularVelocity(0);  // it may have been turned along until now
    body.SetAwake(true);

    // The joint is anchored where the body stood when it was made, so it is made anew rather than
    // changed.
    if (carried.rail) _world.DestroyJoint(carried.rail);
    carried.rail = nullptr;
    if (!isPushed) return;
    if (x && y) {
        // Both axes are frozen but the rotation is free: the body turns about its own position.
        b2RevoluteJointDef pin;
        pin.Initialize(_ground, &body, body.GetPosition());
        carried.rail = _world.CreateJoint(&pin);
    } else if (x || y) {
        b2WheelJointDef rail;
        // A wheel joint lets the body slide along one line and still turn. With x frozen that line
        // is the body's own upward axis: for axes turned by 90 degrees, (0, 1) becomes (-1, 0).
        const b2Vec2 way = x ? b2Vec2(0, 1) : b2Vec2(1, 0);
        rail.Initialize(_ground, &body, body.GetPosition(), b2Mul(AxesOf(component).q, way));
        carried.rail = _world.CreateJoint(&rail);
    }
}

void Simulation::Push(Carried& carried, float seconds) {
    Body2D& component = *carried.component;
    b2Body& body = *carried.body;
    const unsigned placeVersion = component.Object().PlaceVersion();
    Way way{};
    // Unless the object was moved since the two last agreed, the way stays empty and Box2D's own
    // place holds.
    if (std::exchange(carried.placeVersion, placeVersion) != placeVersion) way = WayTo(component.Object(), body);
    if (!component._isSetUp) SetUp(carried);

    if (body.GetType() == b2_kinematicBody) {
        // A static or held body has no speed of its own, but still sweeps after its object when
        // that is moved.
        const bool moves = component._kind != BodyKind::Static && !component.IsHeld();
        Sweep(body, way, moves ? ToMetres(component._velocity) : b2Vec2(0, 0), seconds);
    } else {
        if (!way.IsNone()) {
            Put(body, way);
            SetUp(carried);  // its rail leads through where it is now
        }
        // Only a velocity set from outside is handed over. Otherwise the body keeps its own, which
        // is finer than what Pull has stored.
        if (component._isVelocitySet) body.SetLinearVelocity(ToMetres(component._velocity));
    }
    component._isVelocitySet = false;
    // The speed that covers the whole turn in this one step: 9 degrees in 0.02 s are 450 degrees a
    // second.
    if (component._goal) body.SetAngularVelocity(ToRadians(*component._goal - component.Angle()) / seconds);
}

void Simulation::Pull(Carried& carried) {
    Body2D& component = *carried.component;
    b2Body& body = *carried.body;
    SceneObject& object = component.Object();
    // The goal was meant for one step; with that speed left the body would turn on past it.
    if (std::exchange(component._goal, {})) body.SetAngularVelocity(0);

    if (body.GetType() == b2_dynamicBody) {
        const Vec2 velocity = ToUnits(body.GetLinearVelocity());
        component._velocity = {std::abs(velocity.x) < Stillness ? 0 : velocity.x,
                               std::abs(velocity.y) < Stillness ? 0 : velocity.y};
    }
    const Way way = WayTo(object, body);  // back to where the scene still has it
    if (way.IsNone()) return;

    const Affine axes = component.Axes();
    Vec2 gone = axes.InversePoint(ToUnits(body.GetPosition()) - Vec2(object.Position()));
    // Joints give way a little, so slips along a frozen axis are kept out of the scene.
    if (component._isXFrozen) gone.x = 0;
    if (component._isYFrozen) gone.y = 0;
    object.SetPosition(object.Position() + Vec3(axes.Direction(gone)));
    // The way leads from the body back to the object, hence the minus: a body that went from 10 to
    // 15 degrees has a turn of -5, and the component gets 15.
    if (!component._isRotationFrozen) component.SetAngle(component.Angle() - ToDegrees(way.turn));
    // Or the next Push would take this move for one made from outside and put the body there
    // again.
    carried.placeVersion = object.PlaceVersion();
}

// ---- what they run into

void Simulation::Fit(Collider2D& collider, float seconds) {
    const SceneObject& object = collider.Object();
    // This also takes away the fixtures of a collider that has become a trigger since.
    if (collider.IsTrigger() || &object == InputLock::Get().Shield()) return Remove(collider);

    const unsigned treeVersion = World::Get().TreeVersion();
    // Which body carries a collider can change with the hierarchy, so it is looked up again when
    // the tree has changed, or when the collider is new.
    if (const auto known = _solids.find(&collider);
        known == _solids.end() || known->second.treeVersion != treeVersion) {
        const Carried* carried = Find(collider.Body());
        if (known != _solids.end() && known->second.carrier != (carried ? carried->component : nullptr))
            Remove(collider);
        // A new or just removed collider gets an empty entry here. One that kept its carrier still
        // has its body and skips what follows.
        Solid& solid = _solids[&collider];
        solid.treeVersion = treeVersion;
        if (!solid.body && carried) {
            solid.carrier = carried->component;
            solid.body = carried->body;
        } else if (!solid.body) {
            b2BodyDef definition;
            definition.type = b2_kinematicBody;
            definition.position = ToMetres(object.Position());
            definition.angle = ToRadians(object.Angle());
            solid.body = _world.CreateBody(&definition);
        }
    }

    Solid& solid = _solids[&collider];
    // Carried colliders move with their body. The others follow their object by speed, so that
    // they push what is in their way.
    if (!solid.carrier) Sweep(*solid.body, WayTo(object, *solid.body), {0, 0}, seconds);
    Attach(collider, solid);
}

void Simulation::Attach(Collider2D& collider, Solid& solid) {
    const Collider2D::Shapes& shapes = collider.Place();
    if (std::exchange(solid.version, shapes.version) == shapes.version) return;
    const SceneObject& frame = solid.carrier ? solid.carrier->Object() : collider.Object();
    const Affine place = Within(frame, collider.Object().ToWorld());
    // The version also grows when the object just moves. A collider that moves along with its body
    // keeps its place within it, and so its fixtures and their contacts.
    if (solid.partsVersion == shapes.partsVersion && IsSame(place, solid.place)) return;
    solid.partsVersion = shapes.partsVersion;
    solid.place = place;

    for (b2Fixture* fixture : solid.fixtures) solid.body->DestroyFixture(fixture);
    solid.fixtures.clear();
    std::vector<shapes::Shape> placed;
    for (const ColliderPart& part : shapes.parts) shapes::AddPlaced(part, place, placed);
    for (shapes::Shape& shape : placed) {
        b2FixtureDef definition;
        // Box2D copies the shape into the fixture, so the local list may go afterwards.
        definition.shape = &shapes::Rounded(shape);
        definition.density = 1;
        definition.friction = collider.Friction();
        definition.restitution = collider.Bounciness();
        solid.fixtures.push_back(solid.body->CreateFixture(&definition));
    }
}

// A body on a rail passes whatever lies beside that, however close. Or it would be held by a wall that has come to rest
// against it, and squeezed where it fits exactly.
void Simulation::PreSolve(b2Contact* contact, const b2Manifold* /*before*/) {
    constexpr float Beside = 0.01f;
    b2WorldManifold touch;
    contact->GetWorldManifold(&touch);
    for (const auto& [component, body, rail, placeVersion] : _bodies) {
        const b2Fixture *own = contact->GetFixtureA(), *other = contact->GetFixtureB();
        if (other->GetBody() == body) std::swap(own, other);
        // Goes on with bodies that have exactly one frozen axis, since just those run on a rail.
        if (own->GetBody() != body || component->_isXFrozen == component->_isYFrozen) continue;
        if (other->GetBody()->GetType() == b2_dynamicBody) continue;  // that can give way
        const bool isUpright = component->_isXFrozen;
        const b2Transform axes = AxesOf(*component);
        const b2Vec2 normal = b2MulT(axes.q, touch.normal);
        // A normal across the rail can't stop the body, only squeeze it. For an upright one, a
        // wall's (1, 0) has y = 0 and is beside; a floor's (0, 1) is not.
        const bool isBeside = std::abs(isUpright ? normal.y : normal.x) < Beside;
        // Corners that brush past each other can have a slanting normal, so the extents are asked
        // as well. Box2D enables the contact again for its next step, which is why this is decided
        // each time.
        if (isBeside || !AreInLine(*own, *other, axes, isUpright)) contact->SetEnabled(false);
    }
}

// Null for a collider without a body, as no entry has a null component. The result points into the
// vector and holds until a body is added or removed.
Simulation::Carried* Simulation::Find(const Body2D* component) {
    const auto found = std::find_if(_bodies.begin(), _bodies.end(),
                                    [&](const Carried& carried) { return carried.component == component; });
    return found == _bodies.end() ? nullptr : &*found;
}
