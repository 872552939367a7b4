#pragma once

#include "engine/animation/skeleton_animator.h"

// Somebody who stands in a place, comes, goes and does things there as its events say.
class CharacterOnLocation final : public Component {
    BOOST_DESCRIBE_CLASS(CharacterOnLocation, (Component), (ShowCharacter, HideCharacter, PlayAnimation), (),
                         (_skeletonAnimation))

public:
    void ShowCharacter() { SetShown(true); }
    void HideCharacter() { SetShown(false); }
    void PlayAnimation(const std::string& animName);  // again and again

private:
    void SetShown(bool isShown);

    Ref<SkeletonAnimator> _skeletonAnimation;
};
