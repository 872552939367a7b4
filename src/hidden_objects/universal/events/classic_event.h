#pragma once

#include "engine/base/event.h"
#include "engine/base/list.h"
#include "hidden_objects/framework/ho_task.h"
#include "hidden_objects/universal/events/locked_object.h"

// Something that the player does in a search: presses a thing, brings it to its place, picks several in an order. Tasks
// are made of events. One may keep things of others locked until it is done.
class AUniversalHOStageClassicEvent : public Component {
    BOOST_DESCRIBE_CLASS(AUniversalHOStageClassicEvent, (Component), (), (), (_lockedEvents, _completeEffectsList))

public:
    using Parts = std::vector<AUniversalHOLockedObject*>;

    Event<> OnDone;                       // before its effects begin
    Event<> OnComplete, OnFullyComplete;  // they let the player go on, and are over

    bool IsCompleted() const { return _isCompleted; }
    bool IsFullyCompleted() const { return _isFullyCompleted; }
    virtual bool IsLocked() const;
    bool IsLockedBy(const void* locker) const;
    bool IsHidden() const;
    virtual bool IsAvailableForHint() const { return !_isCompleted && !IsLocked(); }

    virtual void Init() = 0;
    virtual void Lock(const void* locker);
    virtual void Unlock(const void* locker);
    void LockLockedEvents();

    virtual void SetCompletedInRuntime();
    virtual void SetCompletedInLoad();  // it was done before, and is shown so
    void EndWhatWasBrokenOff();         // the player left while its effects were playing
    void PrepareEffects() const { _completeEffectsList.Prepare(); }

    virtual HOHint GetHintAction() const { return {GetRemainingHintGameObjectsForChecking(), true}; }
    SceneObjects GetAllHintGameObjectsForChecking() const;
    virtual SceneObjects GetRemainingHintGameObjectsForChecking() const { return GetAllHintGameObjectsForChecking(); }
    virtual Parts GetUniversalHOLockedObjectsForChecking() const { return AllParts(); }  // that lie in the scene

protected:
    virtual Parts AllParts() const = 0;

    void Complete();
    void ShowCompleteEffects();
    void UpdateInput() const;
    static SceneObjects ObjectsOf(const Parts& parts);

private:
    void UnlockLockedEvents();
    void LoadCompleteEffects();

    List<Ref<AUniversalHOLockedObject>> _lockedEvents;
    AdditionalHideEffectsList _completeEffectsList;

    bool _isCompleted = false, _isFullyCompleted = false;
};
