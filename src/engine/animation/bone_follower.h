#pragma once

#include "engine/animation/skeleton_animator.h"

// Keeps its object where a bone is. Only the position follows, not the angle or the size.
class BoneFollower : public Component {
    BOOST_DESCRIBE_CLASS(BoneFollower, (Component), (), (), (_skeleton, _bone))

public:
    void Follow(SkeletonAnimator& skeleton, std::string bone) { _skeleton = &skeleton, _bone = std::move(bone); }

protected:
    void OnLateUpdate() override;

private:
    Ref<SkeletonAnimator> _skeleton;
    std::string _bone;
};
