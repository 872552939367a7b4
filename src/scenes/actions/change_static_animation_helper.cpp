#include "scenes/actions/change_static_animation_helper.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

Animator* ChangeStaticAnimationHelper::FindAnimator() {
    if (!_animator) _animator = Object().Get<Animator>();
    return _animator.Get();
}

void ChangeStaticAnimationHelper::AddState(const std::string& name, bool value) {
    _state[name] = value;
    if (Animator* animator = FindAnimator()) animator->SetBool(name, value);
}

void ChangeStaticAnimationHelper::RemoveState(const std::string& name, bool value) {
    _state.erase(name);
    if (Animator* animator = FindAnimator()) animator->SetBool(name, !value);
}

void ChangeStaticAnimationHelper::OnEnabled() {
    if (Animator* animator = FindAnimator())
        for (const auto& [name, value] : _state) animator->SetBool(name, value);
}

REGISTER_COMPONENT(ChangeStaticAnimationHelper);
