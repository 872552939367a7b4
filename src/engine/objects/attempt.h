#pragma once

#include "engine/objects/missing.h"

// Does what may fail because a scene left something out. If it does, that is told, and the caller goes on.
template <class Action>
bool Attempt(const Mortal* who, const char* moment, const Action& action) {
    try {
        action();
        return true;
    } catch (...) {
        ReportFailure(who, moment);
        return false;
    }
}
