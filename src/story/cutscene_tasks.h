#pragma once

#include "core/sound/audio_system.h"
#include "engine/animation/animator.h"
#include "engine/animation/skeleton_animator.h"
#include "engine/base/list.h"

#include <memory>

// What happens in a place while a cut-scene is told.
class ACutsceneTask : public Record {
public:
    virtual Routine Execute() = 0;
    virtual void Load() const {}           // shows at once what it leaves behind
    virtual void Skip() const { Load(); }  // likewise, for one that may have begun
};

// One after another.
struct CutsceneTasks {
    List<std::unique_ptr<ACutsceneTask>> _tasks;

    Routine ExecuteTasks() const;
    void Load() const;
    void SkipTasks() const;
};
BOOST_DESCRIBE_STRUCT(CutsceneTasks, (), (_tasks))

class CutsceneTaskPlaySound final : public ACutsceneTask {
    BOOST_DESCRIBE_CLASS(CutsceneTaskPlaySound, (), (), (), (_sound, _soundType))

public:
    Routine Execute() override;
    void Load() const override {}
    void Skip() const override;

private:
    Asset<AudioClip> _sound;
    SelectedAudioSource _soundType = SelectedAudioSource::Effects;
};

class CutsceneTaskSpineAnimation final : public ACutsceneTask {
    BOOST_DESCRIBE_CLASS(CutsceneTaskSpineAnimation, (), (), (), (_animation, _clipName, _isLoadable))

public:
    Routine Execute() override;
    void Load() const override;

private:
    Ref<SkeletonAnimator> _animation;
    std::string _clipName;
    bool _isLoadable = false;
};

class CutsceneTaskClipAnimation final : public ACutsceneTask {
    BOOST_DESCRIBE_CLASS(CutsceneTaskClipAnimation, (), (), (), (_animator, _clipName, _isLoadable))

public:
    Routine Execute() override;
    void Load() const override;
    void Skip() const override;

private:
    Ref<Animator> _animator;
    std::string _clipName;
    bool _isLoadable = false;  // whether its last picture stays
};

class CutsceneTaskWaitForSeconds final : public ACutsceneTask {
    BOOST_DESCRIBE_CLASS(CutsceneTaskWaitForSeconds, (), (), (), (_duration))

public:
    Routine Execute() override;

private:
    float _duration = 0;
};

class CutsceneTaskZoom final : public ACutsceneTask {
    BOOST_DESCRIBE_CLASS(CutsceneTaskZoom, (), (position), (), (_duration))

public:
    Vec3 position;  // what the camera looks at, and half of the height that it sees

    Routine Execute() override;

private:
    float _duration = 0;
};
