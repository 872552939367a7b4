#pragma once

#include "engine/physics/body.h"
#include "engine/physics/collider.h"

// The area in which something touches others: its own collider, or one that lies below it.
inline Collider2D& AreaOf(const SceneObject& object) {
    auto* area = object.GetInChildren<Collider2D>(Search::WithInactive);
    return area ? *area : object.Need<Collider2D>();  // which tells what is missing
}

// Whether a press there is meant for it: its own collider, if it has one, tells where it is touched. For hit filters,
// since its picture would be touched all over.
inline bool IsInShapeOf(const SceneObject& object, Vec2 place) {
    const auto* shape = object.Get<Collider2D>();
    return !shape || shape->Contains(place);
}

// To hear what colliders below it touch it needs a body. One that it has only for that mustn't let it fall.
inline void HearOfAreasBelow(SceneObject& object) {
    auto* body = object.Get<Body2D>();
    if (!body && !object.Get<Collider2D>() && object.GetInChildren<Collider2D>(Search::WithInactive))
        body = &object.AddComponent<Body2D>();
    if (body) body->SetKind(BodyKind::Kinematic);
}
