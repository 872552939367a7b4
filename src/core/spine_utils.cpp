#include "core/spine_utils.h"

#include "core/sound/audio_system.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

#include <algorithm>

namespace SpineUtils {

namespace {

std::string At(Caller caller) { return caller ? " (" + caller->Path() + ")" : ""; }

std::string WhoseFieldIsEmpty(Skeleton skeleton) {
    try {
        static_cast<void>(*skeleton);
        return "";
    } catch (const std::exception& lack) {
        return std::string("; ") + lack.what();
    }
}

bool Sample(Skeleton skeleton, const std::string& name, bool isLooped, bool atStart, Caller caller) {
    if (!FindAnimation(skeleton, name, caller)) return false;
    skeleton->Clear();
    const auto entry = skeleton->Play(name, isLooped);
    entry->SetTime(atStart ? 0 : entry->End() - entry->Start());
    skeleton->Apply();
    return true;
}

}  // namespace

const SkeletonAnimation* FindAnimation(Skeleton skeleton, const std::string& name, Caller caller) {
    if (!skeleton) {
        Report::Error("no skeleton component is assigned" + At(caller) + WhoseFieldIsEmpty(skeleton));
        return nullptr;
    }
    const SkeletonAnimation* animation = skeleton->FindAnimation(name);
    if (!animation) Report::Error("Requested animation not found! " + name + At(caller));
    return animation;
}

SkeletonAnimator::Entry TryPlayAnimation(Skeleton skeleton, const std::string& name, bool isLooped, Caller caller) {
    return FindAnimation(skeleton, name, caller) ? skeleton->Play(name, isLooped) : nullptr;
}

SkeletonAnimator::Entry TryAddAnimation(Skeleton skeleton, const std::string& name, bool isLooped, float delay,
                                        Caller caller) {
    return FindAnimation(skeleton, name, caller) ? skeleton->Queue(name, isLooped, delay) : nullptr;
}

bool SampleAnimationAtStartEnd(Skeleton skeleton, const std::string& name, bool isLooped, Caller caller) {
    return Sample(skeleton, name, isLooped, isLooped, caller);
}

bool SampleAnimationAtEnd(Skeleton skeleton, const std::string& name, bool isLooped, Caller caller) {
    return Sample(skeleton, name, isLooped, false, caller);
}

// ---- waiting

namespace {

// Lives in the entry's own list of listeners, so that an interruption is heard even after the owner of the
// routine has gone.
struct Waiting {
    Subscription interruption;
    std::function<void()> onComplete;

    void End() {
        interruption.End();
        if (const auto call = std::exchange(onComplete, nullptr)) call();
    }
};

Routine Watch(SkeletonAnimator::Entry entry, Ref<SceneObject> target, std::shared_ptr<Waiting> waiting) {
    co_await Until(
        [&] { return !waiting->onComplete || !target || !target->IsActiveInHierarchy() || entry->IsComplete(); });
    if (!waiting->onComplete) co_return;
    if (!target)
        Report::Warning("PlaySpineAnimation step was interrupted, cause Obj was destroyed!");
    else if (!target->IsActiveInHierarchy())
        Report::Warning("PlaySpineAnimation step was interrupted, cause Obj was disabled! " + target->Path());
    waiting->End();
}

}  // namespace

void WaitAnimationComplete(const SkeletonAnimator::Entry& entry, Component& owner, const Ref<SceneObject>& target,
                           std::function<void()> onComplete) {
    const auto waiting = std::make_shared<Waiting>();
    waiting->onComplete = onComplete ? std::move(onComplete) : [] {};
    waiting->interruption = entry->onInterrupt.Listen([waiting](TrackEntry&) {
        Report::Warning("Animation was interrupted!");
        waiting->End();
    });
    owner.StartRoutine(Watch(entry, target, waiting));
}

Routine PlayLipsyncRoutine(const Ref<SkeletonAnimator>& skeleton, std::string animationName, std::string staticName,
                           Asset<AudioClip> setVoice) {
    if (AudioSystem::Instance) {
        AudioSystem::Instance->StopAllVoices(false);
        AudioSystem::Instance->PlayVoice(setVoice, true);
    }
    const auto talking = TryPlayAnimation(skeleton, animationName);
    if (!talking) co_return;
    TryAddAnimation(skeleton, staticName);  // unless something else comes before
    co_await Seconds(talking->Animation().length);
}

}  // namespace SpineUtils

// ---- skins

void SpineSkinsOnPlayEnabler::OnEnabled() {
    if (auto* skeleton = Object().Get<SkeletonAnimator>())
        skeleton->onStart.Add(this, &SpineSkinsOnPlayEnabler::OnStart);
}

void SpineSkinsOnPlayEnabler::OnDisabled() {
    if (auto* skeleton = Object().Get<SkeletonAnimator>())
        skeleton->onStart.Remove(this, &SpineSkinsOnPlayEnabler::OnStart);
}

const AnimationSkinPair* SpineSkinsOnPlayEnabler::PairOf(const TrackEntry& entry) const {
    const auto pair = std::find_if(_animsToSkinData.begin(), _animsToSkinData.end(),
                                   [&](const AnimationSkinPair& p) { return p.Animation == entry.Name(); });
    return pair == _animsToSkinData.end() ? nullptr : &*pair;
}

void SpineSkinsOnPlayEnabler::OnStart(TrackEntry& entry) {
    const AnimationSkinPair* pair = PairOf(entry);
    if (!pair) return;
    Switch(pair->Skin, true);
    entry.onComplete.Add(this, &SpineSkinsOnPlayEnabler::OnComplete);
}

void SpineSkinsOnPlayEnabler::OnComplete(TrackEntry& entry) {
    if (const AnimationSkinPair* pair = PairOf(entry)) Switch(pair->RemoveSkin, false);
    entry.onComplete.Remove(this, &SpineSkinsOnPlayEnabler::OnComplete);
}

void SpineSkinsOnPlayEnabler::Switch(const std::string& skin, bool isOn) {
    auto* skeleton = Object().Get<SkeletonAnimator>();
    if (!skeleton || !skeleton->GetSkeleton() || !skeleton->GetSkeleton()->FindSkin(skin)) return;
    const auto known =
        std::find_if(_state.begin(), _state.end(), [&](const auto& entry) { return entry.first == skin; });
    if (known == _state.end())
        _state.emplace_back(skin, isOn);
    else
        known->second = isOn;

    std::vector<std::string> worn;
    for (const auto& [name, isWorn] : _state)
        if (isWorn) worn.push_back(name);
    skeleton->SetSkins(std::move(worn));
}

REGISTER_COMPONENT(SpineSkinsOnPlayEnabler);
