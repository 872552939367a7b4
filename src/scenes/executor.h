#pragma once

#include "core/singleton.h"

// Runs the action lists of the scenes.
class Executor : public StaticInstance<Executor> {
public:
    bool IsExecuteInProgress() const { return false; }
};
