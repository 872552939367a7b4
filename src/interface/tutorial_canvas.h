#pragma once

#include "engine/base/event.h"
#include "engine/objects/component.h"

#include <string>

// One tutorial, as a pattern: its object's name is the tutorial's.
class TutorialController : public Component {};

// Shows the tutorials.
class TutorialCanvas : public Component {
public:
    // The first pattern whose name begins like this; none if there isn't any.
    TutorialController* FindTutorial(const std::string& /*name*/) const { return nullptr; }
    void SetTutorialBlocked(bool isBlocked) { _isTutorialBlocked = isBlocked; }

private:
    bool _isTutorialBlocked = false;  // none begins meanwhile
};

struct ShowTutorialHandler {
    static inline Event<const std::string&> OnDone;  // with the name of the tutorial, or of its copy
};
