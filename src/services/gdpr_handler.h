#pragma once

#include "engine/base/event.h"

// Whether the player has agreed to the terms of use and the privacy policy. Before that no service that
// talks to the world outside may start.
class GdprHandler {
public:
    static inline Event<> OnAccept;

    static bool IsAccept();
    static void SetAccept();  // lasts until all data are erased
};
