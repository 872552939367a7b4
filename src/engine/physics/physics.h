#pragma once

#include "engine/base/geometry.h"
#include "engine/base/service.h"
#include "engine/objects/ref.h"

#include <functional>
#include <memory>
#include <optional>
#include <vector>

class Collider2D;
class Simulation;
struct Contact;

struct RayHit {
    Collider2D* collider;
    Vec2 point, normal;
    float distance;
};

// Knows which colliders touch each other, and moves the bodies. Every question is answered for the
// places at which the objects stand at the call; switched off colliders are never among the answers.
class Physics : public Service<Physics> {
public:
    Physics();
    ~Physics();

    // Colliders in hierarchy order. Touching edges count; triggers and others of the same object do, too.
    std::vector<Collider2D*> Overlapping(const Collider2D& collider);
    std::vector<Collider2D*> Overlapping(const Box& area);
    std::vector<Collider2D*> At(Vec2 point);

    // Rays meet triggers as well, but not what they begin inside of. Nearest first.
    using Filter = std::function<bool(const Collider2D&)>;
    std::vector<RayHit> CastAll(Vec2 origin, Vec2 direction, float distance, const Filter& filter = {});
    std::optional<RayHit> Cast(Vec2 origin, Vec2 direction, float distance, const Filter& filter = {});

    // Tells the difference between what touched before and what touches now: first the ends, then the
    // beginnings, and the entered in hierarchy order. Runs in every frame; call it right before a drop
    // is judged by contacts.
    void RefreshContacts();

    void Step(float seconds);  // moves the bodies
    void ReportLost();         // ends the contacts of what dies in this frame, while it can still be named

private:
    friend class Body2D;
    friend class Collider2D;

    struct Pair {
        Collider2D *a, *b;
        Ref<Collider2D> livingA, livingB;
        bool isTrigger;
        bool isTold = false;
    };
    struct Tree;

    void Add(Collider2D& collider);
    void Remove(Collider2D& collider);
    void Forget(const Collider2D& collider);

    Simulation& Bodies();

    void Follow();
    template <class Matches>
    std::vector<Collider2D*> Find(const Box& area, Matches matches);
    template <class Stays>
    void TellEnded(Stays stays);
    void FindBegun();
    std::vector<Collider2D*> MetBy(const Collider2D& collider) const;
    void TellBegun();
    static void Announce(const Pair& pair, bool begins);
    static void Announce(const Contact& contact, bool isTrigger, bool begins);

    std::vector<Collider2D*> _colliders;  // in the order in which they were enabled
    std::unique_ptr<Tree> _tree;
    bool _hasChanged = false, _hasLost = false;  // since the contacts were last looked at
    std::vector<Pair> _contacts;                 // in order of entry, so that those not yet told come last
    std::unique_ptr<Simulation> _bodies;
};
