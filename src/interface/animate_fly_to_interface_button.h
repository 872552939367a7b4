#pragma once

#include "engine/animation/tween.h"
#include "engine/input/input_lock.h"
#include "engine/objects/component.h"
#include "engine/reflection/bound_event.h"

#include <boost/describe/class.hpp>

// Switched on, its object flies to a button of the interface.
class AnimateFlyToInterfaceButton final : public Component {
    BOOST_DESCRIBE_CLASS(AnimateFlyToInterfaceButton, (Component), (), (),
                         (_targetButtonName, _duration, _easeType, _needLock, _onCompleteEvent))

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Arrive();

    std::string _targetButtonName;
    float _duration = 0.5f;
    Ease _easeType = Ease::Linear;
    bool _needLock = false;
    BoundEvent<> _onCompleteEvent;

    Tween _tween;
    InputLock::Token _lock;
};
