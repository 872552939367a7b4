#pragma once

#include "core/singleton.h"
#include "engine/base/event.h"

// Knows which hidden-object scene is played just now.
class HOManager : public Singleton<HOManager> {
public:
    static inline Ref<Component> CurrentHO;
    static inline Event<> OnCurrentHoClosed;
};
