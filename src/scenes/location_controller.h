#pragma once

#include "engine/objects/component.h"

// The place that the player is in.
class LocationController : public Component {
public:
    static inline Ref<LocationController> Current;

    void SaveActiveCollectibles() {}
    void SaveActiveEvents() {}
};
