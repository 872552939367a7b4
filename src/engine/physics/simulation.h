#pragma once

#include "engine/physics/shapes.h"

#include <unordered_map>
#include <vector>

class Body2D;

// The few things that fall, roll and bump, as a Box2D world beside the scene. Before a step it is brought
// in line with the scene: bodies that code has moved are put there, walls that have moved sweep along.
// After it the scene follows the bodies. As long as there are none, nothing of this runs.
class Simulation : b2ContactListener {
public:
    Simulation();

    void Add(Body2D& body);
    void Remove(Body2D& body);
    void Remove(const Collider2D& collider);

    void Step(float seconds, const std::vector<Collider2D*>& colliders);

private:
    struct Carried {
        Body2D* component;
        b2Body* body;
        b2Joint* rail = nullptr;    // holds it where axes are frozen
        unsigned placeVersion = 0;  // of its object when the two last agreed
    };
    struct Solid {
        Body2D* carrier = nullptr;  // none: it has a body of its own that follows its object
        b2Body* body = nullptr;
        std::vector<b2Fixture*> fixtures;
        Affine place;  // within the body
        unsigned version = 0, partsVersion = 0, treeVersion = 0;
    };

    void SetUp(Carried& carried);
    void Push(Carried& carried, float seconds);
    void Pull(Carried& carried);

    void Fit(Collider2D& collider, float seconds);
    void Attach(Collider2D& collider, Solid& solid);
    void PreSolve(b2Contact* contact, const b2Manifold* before) override;
    Carried* Find(const Body2D* component);

    b2World _world;
    b2Body* _ground;  // what rails are fixed to
    std::vector<Carried> _bodies;
    std::unordered_map<const Collider2D*, Solid> _solids;
};
