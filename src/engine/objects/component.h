#pragma once

#include "engine/objects/ref.h"
#include "engine/routines/routine.h"

class SceneObject;

// The behaviour of a scene object. A life goes: created (once, when its object is first active) ->
// enabled -> started (once, before its first update) -> updates -> disabled -> destroyed.
// On an object that was never active a component exists and answers calls, but nothing of this has
// run yet: look up what you need when you need it, and leave constructors empty.
class Component : public Mortal {
public:
    SceneObject& Object() const { return *_object; }

    bool IsEnabled() const { return _isEnabled; }
    void SetEnabled(bool enabled);
    bool IsActiveAndEnabled() const;

    RoutineHandle StartRoutine(Routine routine);  // ends with this component's object being switched off
    void StopAllRoutines();

    virtual bool BelongsToLooks() const { return false; }  // whether a copy only for show needs it

protected:
    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    virtual void OnStarted() {}
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}

    // The versions here tell the engine never to ask again, so an override must not call them.
    virtual void OnUpdate() { _wantsUpdate = false; }
    virtual void OnLateUpdate() { _wantsLateUpdate = false; }
    virtual void OnFixedUpdate() { _wantsFixedUpdate = false; }

    // Within one loaded scene or activated tree, lower numbers are created first.
    virtual int CreationOrder() const { return 0; }

private:
    friend class World;
    friend class SceneObject;
    friend class Routines;

    SceneObject* _object = nullptr;
    int _routines = 0;

    bool _isEnabled = true;   // as authored or set
    bool _isRunning = false;  // between its enabled and disabled callbacks
    bool _wasCreated = false, _wasStarted = false;
    bool _isDying = false;   // will go at the end of the frame
    bool _isGoing = false;   // is being destroyed right now
    bool _isListed = false;  // in the world's list of components to update
    bool _wantsUpdate = true, _wantsLateUpdate = true, _wantsFixedUpdate = true;
};
