#pragma once

#include "engine/animation/skeleton_animator.h"

#include <functional>

class AudioClip;

// How the game plays the animations of skeletons: always on the first track, and with a message when
// something is missing. `caller` is whom that message names.
namespace SpineUtils {

using Skeleton = const Ref<SkeletonAnimator>&;
using Caller = const SceneObject*;

const SkeletonAnimation* FindAnimation(Skeleton skeleton, const std::string& name, Caller caller = nullptr);

// What comes back tests as false, and nothing has changed, when skeleton or animation are missing.
SkeletonAnimator::Entry TryPlayAnimation(Skeleton skeleton, const std::string& name, bool isLooped = false,
                                         Caller caller = nullptr);
SkeletonAnimator::Entry TryAddAnimation(Skeleton skeleton, const std::string& name, bool isLooped = false,
                                        float delay = 0, Caller caller = nullptr);

// Shows one picture of it at once: a looping one's first, another one's last.
bool SampleAnimationAtStartEnd(Skeleton skeleton, const std::string& name, bool isLooped, Caller caller = nullptr);
bool SampleAnimationAtEnd(Skeleton skeleton, const std::string& name, bool isLooped, Caller caller = nullptr);

// Calls once, as soon as the entry has run through, another one takes its place, or the target is gone or
// switched off. `owner` does the waiting.
void WaitAnimationComplete(const SkeletonAnimator::Entry& entry, Component& owner, const Ref<SceneObject>& target,
                           std::function<void()> onComplete);

// Says a line and moves the lips to it, for the length of the animation, then rests.
Routine PlayLipsyncRoutine(const Ref<SkeletonAnimator>& skeleton, std::string animationName, std::string staticName,
                           Asset<AudioClip> setVoice);

}  // namespace SpineUtils

struct AnimationSkinPair {
    std::string Animation, Skin, RemoveSkin;
};
BOOST_DESCRIBE_STRUCT(AnimationSkinPair, (), (Animation, Skin, RemoveSkin))

// Puts a skin on when an animation starts, and takes one off when it has run through.
class SpineSkinsOnPlayEnabler final : public Component {
    BOOST_DESCRIBE_CLASS(SpineSkinsOnPlayEnabler, (Component), (), (), (_animsToSkinData))

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    const AnimationSkinPair* PairOf(const TrackEntry& entry) const;
    void OnStart(TrackEntry& entry);
    void OnComplete(TrackEntry& entry);
    void Switch(const std::string& skin, bool isOn);

    std::vector<AnimationSkinPair> _animsToSkinData;
    std::vector<std::pair<std::string, bool>> _state;  // every skin ever switched, in the order of first use
};
