#include "minigames/windup/obstacle.h"

#include "engine/animation/skeleton_animator.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"

namespace MG::PastTwo {

void UnlockAnimatorComponent::PlayAnimate(bool state) {
    if (_animator && Appear(_animator)->Play(_animationName, false)) _animator->SetSpeed(state ? 1 : 0);
    if (_blocker) _blocker->SetEnabled(!state);
}

void Obstacle::SetInteractable(bool state) {
    if (auto* collider = Object().Get<Collider2D>()) collider->SetEnabled(state);
    if (auto* gate = Object().Get<UnlockAnimatorComponent>()) gate->PlayAnimate(state);
}

}  // namespace MG::PastTwo

REGISTER_COMPONENT(MG::PastTwo::UnlockAnimatorComponent);
REGISTER_COMPONENT(MG::PastTwo::Obstacle);
