#pragma once

#include "engine/objects/component.h"
#include "scenes/actions/action_step.h"
#include "scenes/actions/hint_way.h"
#include "scenes/actions/hintable.h"

// Shows again what its object's event has left behind, when the player comes back to the place.
class ISelfLoadingEvent {
public:
    virtual void Load() = 0;

protected:
    ~ISelfLoadingEvent() = default;
};

// An event of a place: the steps to run, on an object that has the event's name. When they run is up to the
// classes derived from this. The event is done as soon as a SAVEACTION says so; one that says nothing of the
// kind can happen again and again.
class ActionList : public Component, public ISelfLoadingEvent, public IHintable {
    BOOST_DESCRIBE_CLASS(ActionList, (Component), (), (), (_actionSteps))

public:
    const StepList& ActionSteps() const { return _actionSteps; }
    StepList& ActionSteps() { return _actionSteps; }

    bool IsDone() const;
    void Load() override;

    bool IsHintable() override;
    std::vector<SceneObject*> GetHintTarget(bool& isResetHint) override;
    std::vector<std::string> GetObjectsBlockedByThis() override { return {}; }

protected:
    bool IsDoneForGood() const;  // tagged as an "Action", which happens only once, and done
    bool IsHintableWith(HintWay::Item item);
    std::vector<SceneObject*> GetHintTargetIf(bool isHere, HintWay::Item item, bool& isResetHint);

    StepList _actionSteps;
};

// Steps that stand inside another record.
struct SerializableActionList {
    StepList _actionSteps;
};
BOOST_DESCRIBE_STRUCT(SerializableActionList, (), (_actionSteps))
