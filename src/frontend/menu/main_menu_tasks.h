#pragma once

#include "core/sound/audio_system.h"
#include "core/task_queue.h"
#include "engine/objects/scene_object.h"

// What the picture behind the main menu can do when it is touched.

class AMainMenuTaskData : public ATaskData {
    BOOST_DESCRIBE_CLASS(AMainMenuTaskData, (), (), (), ())
};

struct MainMenuTaskJumpToAnimationData : AMainMenuTaskData {
    BOOST_DESCRIBE_CLASS(MainMenuTaskJumpToAnimationData, (AMainMenuTaskData), (Target, ClipName, WaitEnd), (), ())
    Ref<SceneObject> Target;  // with an animator
    std::string ClipName;
    bool WaitEnd = false;
};

struct MainMenuTaskSetSpineAnimationData : AMainMenuTaskData {
    BOOST_DESCRIBE_CLASS(MainMenuTaskSetSpineAnimationData, (AMainMenuTaskData),
                         (Target, AnimationName, IsLoop, WaitEnd), (), ())
    Ref<SceneObject> Target;  // with a skeleton
    std::string AnimationName;
    bool IsLoop = false, WaitEnd = false;
};

struct MainMenuTaskWaitSecondsData : AMainMenuTaskData {
    BOOST_DESCRIBE_CLASS(MainMenuTaskWaitSecondsData, (AMainMenuTaskData), (WaitSeconds), (), ())
    float WaitSeconds = 0;
};

struct MainMenuTaskSetActiveData : AMainMenuTaskData {
    BOOST_DESCRIBE_CLASS(MainMenuTaskSetActiveData, (AMainMenuTaskData), (Target, IsActive), (), ())
    Ref<SceneObject> Target;
    bool IsActive = false;
};

struct MainMenuTaskPlaySoundData : AMainMenuTaskData {
    BOOST_DESCRIBE_CLASS(MainMenuTaskPlaySoundData, (AMainMenuTaskData),
                         (Source, UseCommon, CommonKey, AudioClip, IsLoop), (), ())
    SelectedAudioSource Source = SelectedAudioSource::Effects;
    bool UseCommon = false;  // the shared sound instead of the one here
    CommonSounds CommonKey{};
    Asset<::AudioClip> AudioClip;
    bool IsLoop = false;
};

// `owner` does the waiting.
TaskManualExecutor::Executors MainMenuTaskExecutors(Component& owner);
