#include "interface/stays_upright.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

bool StaysUpright::Arrange() {
    if (Object().Angle() == 0) return false;
    Object().SetAngle(0);
    return true;
}

REGISTER_COMPONENT(StaysUpright);
