#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>

// A panel or window of the interface that comes and goes in its own way.
class UIController : public Component {
    BOOST_DESCRIBE_CLASS(UIController, (Component), (), (), ())

public:
    virtual void Show(std::function<void()> onComplete);
    virtual void Hide(std::function<void()> onComplete);
    void Hide() { Hide({}); }

protected:
    virtual Routine Show(bool state, std::function<void()> onComplete) = 0;

    RoutineHandle _performingCoroutine;  // the showing or hiding under way
};
