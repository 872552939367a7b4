#pragma once

#include "engine/animation/tween.h"
#include "engine/base/event.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// Something to be looked at, large and over the board: a letter, a photograph. A press puts it away.
class BigView final : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(BigView, (Component), (Open), (), ())

public:
    static BigView& Of(SceneObject& object);  // which becomes one if it is none

    Event<> OnOpened, OnClosed;  // it has faded in, and out

    void Open();
    void OnPointerClick(const PointerEvent&) override { Close(); }
    void Close();

protected:
    void OnDisabled() override;

private:
    bool _isOpen = false;
    Tween _fade;
};
