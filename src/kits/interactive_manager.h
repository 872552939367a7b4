#pragma once

#include "engine/objects/component.h"
#include "scenes/actions/hintable.h"

#include <boost/describe/class.hpp>

class ZoneControllerBase;

// A puzzle inside a place or a close-up. It is won when its win action has been done: an object whose steps begin as
// it is switched on, and save it.
class InteractiveManager : public Component, public IHintable {
    BOOST_DESCRIBE_CLASS(InteractiveManager, (Component), (), (), (_winAction))

public:
    SceneObject* WinAction() const { return _winAction.Get(); }
    ZoneControllerBase* HintableRoot() const;  // the close-up it lies in, if any
    bool IsInteractiveWon() const;
    static InteractiveManager* OpenAndUnsolved();  // the one that was opened last, if there are several; may be null

    // On the way to it.
    bool IsHintable() override;
    std::vector<SceneObject*> GetHintTarget(bool& isResetHint) override;
    std::vector<std::string> GetObjectsBlockedByThis() override { return {}; }

    // While it is open: what to press now, or what to take and where to put it. Empty: nothing helps just now.
    virtual std::vector<SceneObject*> GetHintObject() = 0;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

    Ref<SceneObject> _winAction;

private:
    void LeaveLine();

    Ref<InteractiveManager> _before;  // the one that was open when this one was
};

// To look at it is to win.
class InteractiveDummy final : public InteractiveManager {
    BOOST_DESCRIBE_CLASS(InteractiveDummy, (InteractiveManager), (), (), ())

public:
    std::vector<SceneObject*> GetHintObject() override { return {}; }

protected:
    void OnEnabled() override;
};
