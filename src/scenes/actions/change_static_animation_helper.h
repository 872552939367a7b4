#pragma once

#include "engine/animation/animator.h"

#include <map>

// Remembers switches of the animator beside it, which forgets them itself whenever it is hidden.
class ChangeStaticAnimationHelper final : public Component {
    BOOST_DESCRIBE_CLASS(ChangeStaticAnimationHelper, (Component), (), (), (_animator))

public:
    void AddState(const std::string& name, bool value);
    void RemoveState(const std::string& name, bool value);  // the switch goes to the opposite

protected:
    void OnEnabled() override;

private:
    Animator* FindAnimator();

    Ref<Animator> _animator;  // the one on the same object if it isn't set
    std::map<std::string, bool> _state;
};
