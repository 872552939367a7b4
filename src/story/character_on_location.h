#pragma once

#include "engine/animation/skeleton_animator.h"

// Somebody who stands in a place, comes, goes and does things there as its events say. Who talks has come nearer and
// isn't seen there meanwhile.
class CharacterOnLocation final : public Component {
    BOOST_DESCRIBE_CLASS(CharacterOnLocation, (Component), (ShowCharacter, HideCharacter, PlayAnimation), (),
                         (_skeletonAnimation, _characterId))

public:
    void ShowCharacter() { SetShown(true); }
    void HideCharacter() { SetShown(false); }
    void PlayAnimation(const std::string& animName);  // again and again
    const std::string& CharacterId() const { return _characterId; }

private:
    void SetShown(bool isShown);

    Ref<SkeletonAnimator> _skeletonAnimation;
    std::string _characterId;  // in talks
};
