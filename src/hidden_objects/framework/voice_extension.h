#pragma once

#include "engine/animation/skeleton_animator.h"
#include "engine/assets/assets.h"
#include "engine/routines/routine.h"
#include "engine/sound/audio_clip.h"

// A line that somebody speaks, with their lips moving. Without a figure that can do so, the voice comes alone.
class UniversalHOVoiceExtension {
    BOOST_DESCRIBE_CLASS(UniversalHOVoiceExtension, (), (), (),
                         (_skeletonObject, _lipsyncAnimationName, _staticAnimationName, _lipsyncAudioClip))

public:
    UniversalHOVoiceExtension() = default;
    UniversalHOVoiceExtension(Ref<SkeletonAnimator> figure, std::string lipsync, std::string rest,
                              Asset<AudioClip> voice);

    void StartVoiceWithLipsync(Component& host);  // the line ends with it, with the figure, or when that has spoken
    void StopVoiceWithLipsync();

private:
    Routine WaitLipsincComplete(SkeletonAnimator::Entry line);
    void SetAnimationToStatic() const;

    Ref<SkeletonAnimator> _skeletonObject;
    std::string _lipsyncAnimationName, _staticAnimationName;
    Asset<AudioClip> _lipsyncAudioClip;

    RoutineHandle _waiting;
};
