/*
 * Switches a component on or off and hands its routines to the runner, which knows them by their
 * component.
 */
#include "engine/objects/component.h"

#include "engine/objects/world.h"
#include "engine/routines/routines.h"

void Component::SetEnabled(bool enabled) {
    if (_isEnabled == enabled) return;
    _isEnabled = enabled;
    ++World::Get()._treeVersion;
    if (enabled)
        World::Get().Enable(*this);
    else
        World::Get().Disable(*this);
}

// Needs _object, which is still null in a constructor.
bool Component::IsActiveAndEnabled() const { return _isEnabled && _object->IsActiveInHierarchy(); }

RoutineHandle Component::StartRoutine(Routine routine) { return Routines::Get().Start(*this, std::move(routine)); }

void Component::StopAllRoutines() { Routines::Get().StopAllOf(*this); }
