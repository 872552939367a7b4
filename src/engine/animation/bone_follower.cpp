/*
 * Puts the object on its skeleton's bone in the late update, keeping its own z.
 */
#include "engine/animation/bone_follower.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

void BoneFollower::OnLateUpdate() {
    if (_skeleton) Object().SetPosition({_skeleton->BonePosition(_bone), Object().Position().z});
}

REGISTER_COMPONENT(BoneFollower);
