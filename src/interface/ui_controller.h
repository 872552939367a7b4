#pragma once

#include "engine/animation/tween.h"
#include "engine/base/event.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>

// A panel or window of the interface that comes and goes in its own way. A new showing or hiding stops the
// one under way, which then calls nobody back.
class UIController : public Component {
    BOOST_DESCRIBE_CLASS(UIController, (Component), (), (), ())

public:
    virtual void Show(std::function<void()> onComplete);
    virtual void Hide(std::function<void()> onComplete);
    void Hide() { Hide({}); }
    virtual void HideImmediately();  // nothing of it goes on

    const RoutineHandle& PerformingCoroutine() const { return _performingCoroutine; }

    // For those that slide up and down, by the distance they are to go. Cut off, it tells false and 0.
    Event<bool, float> OnYChanged;
    void SetMobileOffset(float offset);

protected:
    virtual Routine Show(bool state, std::function<void()> onComplete) = 0;

    static constexpr float DEFAULT_TWEEN_TIME = 0.3f;
    Routine MovePanelOnYAxis(float targetY);
    void KillPanelTween();

    RoutineHandle _performingCoroutine;  // the showing or hiding under way
    Tween _panelTween;
    float _mobileOffset = 0;
};
