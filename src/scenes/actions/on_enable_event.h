#pragma once

#include "engine/base/event.h"
#include "interface/achievements_controller.h"
#include "scenes/actions/action_list.h"

// Events that happen by themselves, without the player touching anything.

// When the place is made.
class OnAwakeEvent final : public ActionList {
    BOOST_DESCRIBE_CLASS(OnAwakeEvent, (ActionList), (), (), (_isWaitingForLoad, _isWaitingForLocation))

protected:
    void OnCreated() override;
    int CreationOrder() const override { return 200; }  // when the location knows what is done

private:
    static Routine ExecuteWhenReady(Ref<OnAwakeEvent> event);

    bool _isWaitingForLoad = false;      // until the player sees the place
    bool _isWaitingForLocation = false;  // until all that is done is shown again
};

// Each time its object is switched on. If none of its branches can run, it is switched off again, to wait
// for the next time.
class OnEnableEvent : public ActionList, public IWinEvent {
    BOOST_DESCRIBE_CLASS(OnEnableEvent, (ActionList), (), (), (_isWaitingForLoad))

public:
    Event<> OnEnableEventComplete;
    Event<>& Ended() override { return OnEnableEventComplete; }

    void SwitchOn();                // also in a close-up that is shut
    void HandleEnabled();           // as if it had been switched on just now
    bool WasAskedTooEarly() const;  // and has done no more than answer since

    bool IsHintable() override;
    std::vector<std::string> GetObjectsBlockedByThis() override;  // while an item for it is missing

protected:
    void OnEnabled() override { HandleEnabled(); }
    virtual void EnableObject();

private:
    static Routine EnableWhenReady(Ref<OnEnableEvent> event);
    bool IsNeedWait() const;

    bool _isWaitingForLoad = false;  // until the location is there
};

// Shows what its steps leave behind, instead of running them.
class OnEnableLoadEvent final : public OnEnableEvent {
    BOOST_DESCRIBE_CLASS(OnEnableLoadEvent, (OnEnableEvent), (), (), ())

protected:
    void EnableObject() override;
};

// Each time its object is switched on, whatever is done. Made for the stages of mini-games.
class EnableZone final : public ActionList {
    BOOST_DESCRIBE_CLASS(EnableZone, (ActionList), (), (), ())

public:
    Event<> OnEnableEventComplete;
    Event<EnableZone&> OnSaveEvent;  // its steps have run

    void SaveEvent();

protected:
    void OnEnabled() override;
};
