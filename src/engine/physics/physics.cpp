#include "engine/physics/physics.h"

#include "engine/input/input_lock.h"
#include "engine/objects/tell.h"
#include "engine/objects/world.h"
#include "engine/physics/body.h"
#include "engine/physics/contact_events.h"
#include "engine/physics/shapes.h"
#include "engine/physics/simulation.h"

#include <algorithm>

namespace {

int Depth(const SceneObject* object) {
    int depth = 0;
    while ((object = object->Parent())) ++depth;
    return depth;
}

// Hierarchy order: scenes, then trees from the top down, then components.
bool IsBefore(const Collider2D* first, const Collider2D* second) {
    const SceneObject *a = &first->Object(), *b = &second->Object();
    if (a == b) {
        const auto& components = a->Components();
        return std::find(components.begin(), components.end(), first) <
               std::find(components.begin(), components.end(), second);
    }
    const int depthA = Depth(a), depthB = Depth(b);
    for (int i = depthB; i < depthA; ++i) a = a->Parent();
    for (int i = depthA; i < depthB; ++i) b = b->Parent();
    if (a == b) return depthA < depthB;
    while (a->Parent() != b->Parent()) a = a->Parent(), b = b->Parent();
    if (&a->GetScene() == &b->GetScene()) return a->SiblingIndex() < b->SiblingIndex();
    const auto scenes = World::Get().Scenes();
    return std::find(scenes.begin(), scenes.end(), &a->GetScene()) <
           std::find(scenes.begin(), scenes.end(), &b->GetScene());
}

// Whether anybody wants to know of its contacts.
bool IsHeard(const Collider2D& collider) {
    const auto listens = [](const SceneObject& object) {
        return std::any_of(object.Components().begin(), object.Components().end(), [](const Component* component) {
            return HasAny<ITriggerEnter, ITriggerExit, ICollisionBegin, ICollisionEnd>(*component);
        });
    };
    const Body2D* body = collider.Body();
    return listens(collider.Object()) || (body && listens(body->Object()));
}

// Parts of one thing don't meet each other.
bool CanMeet(const Collider2D& a, const Collider2D& b) {
    if (&a.Object() == &b.Object()) return false;
    const Body2D* body = a.Body();
    return !body || body != b.Body();
}

}  // namespace

struct Physics::Tree : b2DynamicTree {
    std::vector<Collider2D*> found;
    bool QueryCallback(int proxy) {
        found.push_back(static_cast<Collider2D*>(GetUserData(proxy)));
        return true;
    }
    float RayCastCallback(const b2RayCastInput& ray, int proxy) {
        QueryCallback(proxy);
        return ray.maxFraction;
    }
};

Physics::Physics() : _tree(std::make_unique<Tree>()) {}
Physics::~Physics() = default;

// ---- who takes part

void Physics::Add(Collider2D& collider) {
    Collider2D::Shapes& shapes = *collider._shapes;
    if (std::exchange(shapes.isListed, true)) return;
    shapes.isKnown = true;
    shapes.contactVersion = 0;
    collider.Place();
    shapes.proxyVersion = shapes.version;
    shapes.proxy = _tree->CreateProxy(shapes.bounds, &collider);
    _colliders.push_back(&collider);
    _hasChanged = true;
}

void Physics::Remove(Collider2D& collider) {
    Collider2D::Shapes& shapes = *collider._shapes;
    if (!std::exchange(shapes.isListed, false)) return;
    _tree->DestroyProxy(shapes.proxy);
    std::erase(_colliders, &collider);
    _hasChanged = _hasLost = true;
    if (_bodies) _bodies->Remove(collider);
}

void Physics::Forget(const Collider2D& collider) {
    std::erase_if(_contacts, [&](const Pair& pair) { return pair.a == &collider || pair.b == &collider; });
}

// Takes over where the colliders are now.
void Physics::Follow() {
    for (Collider2D* collider : _colliders) {
        collider->Place();
        Collider2D::Shapes& shapes = *collider->_shapes;
        if (std::exchange(shapes.proxyVersion, shapes.version) == shapes.version) continue;
        _tree->MoveProxy(shapes.proxy, shapes.bounds, b2Vec2(0, 0));
        _hasChanged = true;
    }
}

// ---- bodies

Simulation& Physics::Bodies() {
    if (!_bodies) _bodies = std::make_unique<Simulation>();
    return *_bodies;
}

void Physics::Step(float seconds) {
    if (_bodies) _bodies->Step(seconds, _colliders);
    RefreshContacts();
}

// ---- questions

template <class Matches>
std::vector<Collider2D*> Physics::Find(const Box& area, Matches matches) {
    _tree->found.clear();
    _tree->Query(_tree.get(), shapes::ToMetres(area));
    std::erase_if(_tree->found, [&](const Collider2D* collider) { return !matches(*collider); });
    std::sort(_tree->found.begin(), _tree->found.end(), IsBefore);
    return _tree->found;  // mostly nothing, which takes no memory
}

std::vector<Collider2D*> Physics::Overlapping(const Collider2D& collider) {
    Follow();
    return Find(collider.Bounds(),
                [&](const Collider2D& other) { return &other != &collider && collider.Touches(other); });
}

std::vector<Collider2D*> Physics::Overlapping(const Box& area) {
    const ColliderPart corners{{area.min, {area.max.x, area.min.y}, area.max, {area.min.x, area.max.y}}};
    std::vector<shapes::Shape> box;
    shapes::AddPlaced(corners, {}, box);
    Follow();
    return Find(area, [&](const Collider2D& other) {
        return !box.empty() && shapes::AreTouching(box, other._shapes->placed, shapes::RoundingGap);
    });
}

std::vector<Collider2D*> Physics::At(Vec2 point) {
    Follow();
    return Find({point, point}, [&](const Collider2D& other) { return other.Contains(point); });
}

std::vector<RayHit> Physics::CastAll(Vec2 origin, Vec2 direction, float distance, const Filter& filter) {
    constexpr float Farthest = 1e6f;
    const float length = direction.Length();
    if (length == 0 || distance <= 0) return {};
    direction = direction / length;
    distance = std::min(distance, Farthest);

    Follow();
    _tree->found.clear();
    const b2RayCastInput ray{shapes::ToMetres(origin), shapes::ToMetres(origin + direction * distance), 1};
    _tree->RayCast(_tree.get(), ray);

    std::vector<RayHit> hits;
    for (Collider2D* collider : _tree->found) {
        if (collider->Contains(origin) || (filter && !filter(*collider))) continue;
        b2RayCastOutput nearest{.fraction = 2};
        for (const auto& shape : collider->_shapes->placed) {
            b2RayCastOutput output;
            if (shapes::Base(shape).RayCast(&output, ray, shapes::Here(), 0) && output.fraction < nearest.fraction)
                nearest = output;
        }
        if (nearest.fraction > 1) continue;
        const float travelled = nearest.fraction * distance;
        hits.push_back({collider, origin + direction * travelled, {nearest.normal.x, nearest.normal.y}, travelled});
    }
    std::sort(hits.begin(), hits.end(), [](const RayHit& a, const RayHit& b) {
        return a.distance != b.distance ? a.distance < b.distance : IsBefore(a.collider, b.collider);
    });
    return hits;
}

std::optional<RayHit> Physics::Cast(Vec2 origin, Vec2 direction, float distance, const Filter& filter) {
    const auto hits = CastAll(origin, direction, distance, filter);
    return hits.empty() ? std::nullopt : std::optional(hits.front());
}

// ---- contacts

// Listeners may do anything, ask for a refresh included: a beginning is told only while it still holds,
// and an end only to whom the beginning was told.
void Physics::RefreshContacts() {
    Follow();
    if (!std::exchange(_hasChanged, false)) return;
    const auto hasChanged = [](const Collider2D& c) { return c._shapes->contactVersion != c._shapes->version; };
    TellEnded([&](const Pair& pair) {
        return pair.isTrigger != shapes::Block(*pair.a, *pair.b) &&
               ((!hasChanged(*pair.a) && !hasChanged(*pair.b)) || pair.a->Touches(*pair.b));
    });
    FindBegun();
    TellBegun();
}

void Physics::ReportLost() {
    if (!std::exchange(_hasLost, false)) return;
    TellEnded([](const Pair&) { return true; });
}

template <class Stays>
void Physics::TellEnded(Stays stays) {
    std::vector<Pair> ended;
    std::erase_if(_contacts, [&](const Pair& pair) {
        if (pair.a->_shapes->isListed && pair.b->_shapes->isListed && stays(pair)) return false;
        if (pair.isTold) ended.push_back(pair);
        return true;
    });
    for (const Pair& pair : ended) Announce(pair, false);
}

// What hasn't changed since it was last looked at can only be met by something that has.
void Physics::FindBegun() {
    const SceneObject* shield = InputLock::Get().Shield();
    for (Collider2D* collider : _colliders) {
        const unsigned version = collider->_shapes->version;
        if (std::exchange(collider->_shapes->contactVersion, version) == version) continue;
        if (&collider->Object() == shield) continue;
        const Box bounds = collider->Bounds();
        const Vec2 gap{shapes::RestingGap, shapes::RestingGap};
        const bool isHeard = IsHeard(*collider);
        const auto known = MetBy(*collider);
        const auto isNew = [&](const Collider2D& other) {
            return (isHeard || IsHeard(other)) && std::find(known.begin(), known.end(), &other) == known.end() &&
                   &other.Object() != shield && CanMeet(*collider, other) && collider->Touches(other);
        };
        for (Collider2D* other : Find({bounds.min - gap, bounds.max + gap}, isNew))
            _contacts.push_back({collider, other, collider, other, !shapes::Block(*collider, *other)});
    }
}

void Physics::TellBegun() {
    const auto next = [this] {
        return std::partition_point(_contacts.begin(), _contacts.end(), [](const Pair& pair) { return pair.isTold; });
    };
    for (auto pair = next(); pair != _contacts.end(); pair = next()) {
        if (!pair->a->_shapes->isListed || !pair->b->_shapes->isListed) {  // switched off by a listener
            _contacts.erase(pair);
            continue;
        }
        pair->isTold = true;
        Announce(Pair(*pair), true);
    }
}

std::vector<Collider2D*> Physics::MetBy(const Collider2D& collider) const {
    std::vector<Collider2D*> others;
    for (const Pair& pair : _contacts) {
        if (pair.a == &collider) others.push_back(pair.b);
        if (pair.b == &collider) others.push_back(pair.a);
    }
    return others;
}

void Physics::Announce(const Pair& pair, bool begins) {
    if (pair.livingA) Announce({*pair.a, *pair.b}, pair.isTrigger, begins);
    if (pair.livingB) Announce({*pair.b, *pair.a}, pair.isTrigger, begins);
}

void Physics::Announce(const Contact& contact, bool isTrigger, bool begins) {
    SceneObject& object = contact.own.Object();
    std::vector<Ref<SceneObject>> listeners{object};
    if (const Body2D* body = contact.own.Body(); body && &body->Object() != &object)
        listeners.push_back(body->Object());
    for (const auto& listener : listeners) {
        if (!listener) continue;
        if (isTrigger && begins)
            Tell<ITriggerEnter>(*listener, Whom::Active, [&](auto& l) { l.OnTriggerEnter(contact); });
        else if (isTrigger)
            Tell<ITriggerExit>(*listener, Whom::HiddenToo, [&](auto& l) { l.OnTriggerExit(contact); });
        else if (begins)
            Tell<ICollisionBegin>(*listener, Whom::Active, [&](auto& l) { l.OnCollisionBegin(contact); });
        else
            Tell<ICollisionEnd>(*listener, Whom::HiddenToo, [&](auto& l) { l.OnCollisionEnd(contact); });
    }
}
