#include "inventory/fly_animation_curve.h"

#include "engine/reflection/register.h"

REGISTER_COMPONENT(FlyAnimationCurve);
