#include "kits/acting.h"

#include "core/spine_utils.h"
#include "engine/animation/animator.h"
#include "engine/animation/clip_player.h"
#include "engine/base/report.h"
#include "engine/objects/world.h"

namespace {

float PlayOf(SceneObject& figure, const std::string& animation, bool loops) {
    figure.SetActive(true);
    if (auto* animator = figure.Get<Animator>()) {
        const Asset<AnimationClip> clip = animator->FindClip(animation);
        if (!clip) {
            Report::Warning(figure.Path() + " has no clip '" + animation + "'");
            return 0;
        }
        animator->SetEnabled(true);
        animator->Play(animation);
        return clip->length;
    }
    if (auto* skeleton = figure.Get<SkeletonAnimator>()) {
        SpineUtils::TryPlayAnimation(skeleton, animation, loops, &figure);
        const SkeletonAnimation* played = skeleton->FindAnimation(animation);
        return played ? played->length : 0;
    }
    if (auto* player = figure.Get<ClipPlayer>()) {
        player->PlayClip(animation);
        const Asset<AnimationClip> clip = player->FindClip(animation);
        return clip ? clip->length : 0;
    }
    Report::Warning(figure.Path() + " has neither an animator nor a skeleton to play '" + animation + "'");
    return 0;
}

}  // namespace

// A prefab is never seen, and others copy it, too.
void PutAway(SceneObject& pattern) {
    if (&pattern.GetScene() != &World::Get().Workshop()) pattern.SetActive(false);
}

SceneObject& LayerOfCopies(const SceneObject& pattern, SceneObject& board) {
    for (const SceneObject* layer = pattern.Parent(); layer && layer != &board; layer = layer->Parent())
        if (!layer->IsActive() || !layer->Parent()) return board;
    return pattern.Parent() ? *pattern.Parent() : board;
}

float Act(SceneObject& figure, const std::string& animation, const std::string& then) {
    const float length = PlayOf(figure, animation, false);
    auto* skeleton = figure.Get<SkeletonAnimator>();
    if (skeleton && !then.empty()) skeleton->Queue(then, true);
    return length;
}

float ActOn(SceneObject& figure, const std::string& animation) { return PlayOf(figure, animation, true); }

Asset<AnimationClip> FirstClipOf(const Ref<SceneObject>& figure) {
    const auto firstOf = [](const auto* player) {
        return player && !player->Clips().empty() ? player->Clips().front() : Asset<AnimationClip>();
    };
    if (!figure) return {};
    const auto clip = firstOf(figure->Get<Animator>());
    return clip ? clip : firstOf(figure->Get<ClipPlayer>());
}
