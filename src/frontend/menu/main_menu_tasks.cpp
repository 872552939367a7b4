#include "frontend/menu/main_menu_tasks.h"

#include "core/spine_utils.h"
#include "engine/animation/animation_clip.h"
#include "engine/animation/animator.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "engine/sound/audio_clip.h"
#include "scenes/actions/play_sound.h"

namespace {

using Done = std::function<void()>;

class MainMenuTaskJumpToAnimationExecutor final : public ATypedTaskExecutor<MainMenuTaskJumpToAnimationData> {
public:
    explicit MainMenuTaskJumpToAnimationExecutor(Component& owner) : _owner(owner) {}

protected:
    void Execute(const MainMenuTaskJumpToAnimationData& data, Done onComplete) override {
        const Asset<AnimationClip> clip = FindClip(data);
        if (!clip) return onComplete();
        if (!data.Target->IsActiveInHierarchy()) {
            Load(data);
            return onComplete();
        }
        data.Target->Need<Animator>().Play(data.ClipName);
        if (!data.WaitEnd) return onComplete();
        Tween::After(&_owner, clip->length, std::move(onComplete));
    }

    void Load(const MainMenuTaskJumpToAnimationData& data) override {
        const Asset<AnimationClip> clip = FindClip(data);
        if (!clip) return;
        auto& animator = *data.Target->Get<Animator>();
        if (animator.IsActiveAndEnabled())
            animator.PlayFrom(data.ClipName, 1);
        else
            clip->Sample(*data.Target, clip->length);
    }

private:
    static Asset<AnimationClip> FindClip(const MainMenuTaskJumpToAnimationData& data) {
        const Animator* animator = data.Target ? data.Target->Get<Animator>() : nullptr;
        const Asset<AnimationClip> clip = animator ? animator->FindClip(data.ClipName) : nullptr;
        if (!animator)
            Report::Warning("Provide an object with animator to play");
        else if (!clip)
            Report::Warning("Animation clip " + data.ClipName + " not found!");
        return clip;
    }

    Component& _owner;
};

class MainMenuTaskSetSpineAnimationExecutor final : public ATypedTaskExecutor<MainMenuTaskSetSpineAnimationData> {
public:
    explicit MainMenuTaskSetSpineAnimationExecutor(Component& owner) : _owner(owner) {}

protected:
    void Execute(const MainMenuTaskSetSpineAnimationData& data, Done onComplete) override {
        const auto entry = SpineUtils::TryPlayAnimation(SkeletonOf(data), data.AnimationName, data.IsLoop);
        if (!entry || !data.WaitEnd) return onComplete();
        SpineUtils::WaitAnimationComplete(entry, _owner, data.Target, std::move(onComplete));
    }
    void Load(const MainMenuTaskSetSpineAnimationData& data) override {
        SpineUtils::SampleAnimationAtStartEnd(SkeletonOf(data), data.AnimationName, data.IsLoop);
    }

private:
    static Ref<SkeletonAnimator> SkeletonOf(const MainMenuTaskSetSpineAnimationData& data) {
        return data.Target ? data.Target->Get<SkeletonAnimator>() : nullptr;
    }

    Component& _owner;
};

class MainMenuTaskWaitSecondsExecutor final : public ATypedTaskExecutor<MainMenuTaskWaitSecondsData> {
public:
    explicit MainMenuTaskWaitSecondsExecutor(Component& owner) : _owner(owner) {}

protected:
    void Execute(const MainMenuTaskWaitSecondsData& data, Done onComplete) override {
        Tween::After(&_owner, data.WaitSeconds, std::move(onComplete));
    }
    void Load(const MainMenuTaskWaitSecondsData&) override {}

private:
    Component& _owner;
};

class MainMenuAnimationTaskExecutor final : public ATypedTaskExecutor<MainMenuTaskSetActiveData> {
    void Execute(const MainMenuTaskSetActiveData& data, Done onComplete) override {
        Load(data);
        onComplete();
    }
    void Load(const MainMenuTaskSetActiveData& data) override {
        if (data.Target) data.Target->SetActive(data.IsActive);
    }
};

class MainMenuTaskPlaySoundExecutor final : public ATypedTaskExecutor<MainMenuTaskPlaySoundData> {
    void Execute(const MainMenuTaskPlaySoundData& data, Done onComplete) override {
        const bool isShared = data.UseCommon && AudioSystem::Instance;
        TryPlaySound(data.Source, isShared ? AudioSystem::Instance->FindClip(data.CommonKey) : data.AudioClip,
                     data.IsLoop);
        onComplete();
    }
    void Load(const MainMenuTaskPlaySoundData&) override {}
};

}  // namespace

TaskManualExecutor::Executors MainMenuTaskExecutors(Component& owner) {
    return {std::make_shared<MainMenuTaskJumpToAnimationExecutor>(owner),
            std::make_shared<MainMenuTaskSetSpineAnimationExecutor>(owner),
            std::make_shared<MainMenuTaskWaitSecondsExecutor>(owner), std::make_shared<MainMenuAnimationTaskExecutor>(),
            std::make_shared<MainMenuTaskPlaySoundExecutor>()};
}

REGISTER_RECORD(MainMenuTaskJumpToAnimationData);
REGISTER_RECORD(MainMenuTaskSetSpineAnimationData);
REGISTER_RECORD(MainMenuTaskWaitSecondsData);
REGISTER_RECORD(MainMenuTaskSetActiveData);
REGISTER_RECORD(MainMenuTaskPlaySoundData);
