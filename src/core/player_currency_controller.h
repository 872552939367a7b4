#pragma once

#include "engine/base/event.h"

// The coins of whoever plays.
class PlayerCurrencyController {
public:
    static int Count();
    // Writes the profile, so that what was set there just before (what the coins were paid for) is kept together with
    // them or not at all.
    static void SetCount(int count);

    static inline Event<int> OnValueChanged;
};
