#pragma once

#include "engine/base/service.h"
#include "engine/objects/ref.h"

#include <vector>

// A component that plays prepared movements. While it is listed, from its being enabled to its being
// disabled, it is advanced once a frame, in game time, after the routines: whatever they started moves in
// the same frame.
class Animated {
public:
    virtual void Advance(float seconds) = 0;

protected:
    ~Animated() = default;
};

// Advances all of them, in the order in which they were switched on.
class Animations : public Service<Animations> {
public:
    void Add(Animated& animated) { _playing.push_back(&animated); }
    void Remove(Animated& animated);
    void Update();

private:
    std::vector<Ref<Animated>> _playing;
};
