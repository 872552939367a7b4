#pragma once

class Collider2D;

// Two colliders that have begun or ceased to touch. A component hears of those on its own object, and
// on objects below if it stands beside the body that carries them, by deriving from the interfaces.
struct Contact {
    Collider2D& own;
    Collider2D& other;
};

// They pass through each other: one of the two is a trigger, or neither has a body that could be stopped.
struct ITriggerEnter {
    virtual void OnTriggerEnter(const Contact& contact) = 0;

protected:
    ~ITriggerEnter() = default;
};
struct ITriggerExit {
    virtual void OnTriggerExit(const Contact& contact) = 0;

protected:
    ~ITriggerExit() = default;
};

// Both are solid, and a body has run into the other one.
struct ICollisionBegin {
    virtual void OnCollisionBegin(const Contact& contact) = 0;

protected:
    ~ICollisionBegin() = default;
};
struct ICollisionEnd {
    virtual void OnCollisionEnd(const Contact& contact) = 0;

protected:
    ~ICollisionEnd() = default;
};
