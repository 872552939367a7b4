#include "interface/hint_animation_controller.h"

#include "engine/objects/world.h"
#include "engine/reflection/register.h"

void HintAnimationController::GoAway() { World::Get().Destroy(Object()); }

REGISTER_COMPONENT(HintAnimationController);
