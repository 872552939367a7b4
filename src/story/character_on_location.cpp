#include "story/character_on_location.h"

#include "core/spine_utils.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

void CharacterOnLocation::SetShown(bool isShown) {
    if (_skeletonAnimation) _skeletonAnimation->Object().SetActive(isShown);
}

void CharacterOnLocation::PlayAnimation(const std::string& animName) {
    SpineUtils::TryPlayAnimation(_skeletonAnimation, animName, true, &Object());
}

REGISTER_COMPONENT(CharacterOnLocation);
