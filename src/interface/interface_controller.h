#pragma once

#include "core/singleton.h"

// Everything that lies over the game, and the queue of what wants to be shown there.
class InterfaceController : public Singleton<InterfaceController> {
public:
    void CloseMessageWindow() {}
};
