/*
 * Makes one figure of a talk act, turn and hold things. A name is first sought among the faces of
 * its Person and only then handed to the skeleton animator, so both kinds share one entrance.
 * Things to hold go to the skeleton's bone if it has one for the slot, else to the container
 * listed under the same number. Where neither is there, this is reported.
 */
#include "story/dialogues/character_view.h"

#include "core/spine_utils.h"
#include "engine/animation/bone_follower.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "interface/person.h"
#include "kits/acting.h"

namespace {

// Calls once, however the animation ends.
void CallAtEnd(TrackEntry& entry, std::function<void()> onComplete) {
    // Both listeners share this state, so that whichever fires first disarms the other.
    struct Waiting {
        std::function<void()> onComplete;
        Subscription completion, interruption;
    };
    const auto waiting = std::make_shared<Waiting>();
    waiting->onComplete = std::move(onComplete);
    const auto end = [waiting](TrackEntry&) {
        // The callback is taken out before it is called, so a second event, even one raised during
        // the call, finds it empty.
        if (const auto call = std::exchange(waiting->onComplete, {})) call();
    };
    waiting->completion = entry.onComplete.Listen(end);
    waiting->interruption = entry.onInterrupt.Listen(end);
}

}  // namespace

Person* CharacterView::FindPerson(const std::string& face) const {
    auto* const person = Object().GetInChildren<Person>();
    return person && person->HasFace(face) ? person : nullptr;
}

void CharacterView::PlayAnimation(const std::string& animationName, std::function<void()> onComplete, bool isLooped) {
    SkeletonAnimator::Entry entry;
    if (Person* const person = FindPerson(animationName)) {
        person->ShowFace(animationName);
        person->Nod();
    } else if (_skeletonAnimator) {
        entry = SpineUtils::TryPlayAnimation(Appear(_skeletonAnimator), animationName, isLooped, &Object());
    } else {
        Report::Warning("Character (" + Object().Name() + ") has no assigned skeleton animator");
    }
    if (!onComplete) return;
    // After a face, or where nothing could be played, there is no entry to wait for, so the
    // callback runs at once and the talk goes on.
    if (entry)
        CallAtEnd(*entry, std::move(onComplete));
    else
        onComplete();
}

void CharacterView::LoadAnimation(const std::string& animationName, bool isLooped) {
    if (Person* const person = FindPerson(animationName))
        person->ShowFace(animationName);
    else if (_skeletonAnimator)
        SpineUtils::SampleAnimationAtStartEnd(Appear(_skeletonAnimator), animationName, isLooped, &Object());
    else
        Report::Warning("Character (" + Object().Name() + ") has no assigned skeleton animator");
}

// Puppets are drawn looking one way. On the other side of the stage they turn round, and the hand with them.
void CharacterView::LookToTheMiddle(float positionX) {
    const auto* const person = Object().GetInChildren<Person>();
    // At x = 300 one who looks left faces the middle already; at -300 the same puppet gets
    // mirrored. At 0 there is no side to turn to.
    if (!person || positionX == 0 || person->LooksLeft() == (positionX > 0)) return;
    // The children are mirrored, not the object itself, whose scale the stage sets: x 40 with
    // scale 1 becomes x -40 with scale -1.
    for (SceneObject* part : Object().Children()) {
        const Vec3 place = part->LocalPosition(), scale = part->LocalScale();
        part->SetLocalPosition({-place.x, place.y, place.z});
        part->SetLocalScale({-scale.x, scale.y, scale.z});
    }
}

// ---- what it holds

SceneObject* CharacterView::CreateBoneFollowerContainer(SceneObject& object, int boneIndex) {
    const std::string bone = GetAttachableBoneName(boneIndex);
    if (_skeletonAnimator && _skeletonAnimator->GetSkeleton() &&
        _skeletonAnimator->GetSkeleton()->BoneIndex(bone) >= 0) {
        object.AddComponent<BoneFollower>().Follow(*_skeletonAnimator, bone);
        return &object;
    }
    if (!_skeletonAnimator)
        Report::Warning("Skeleton animator is null " + Object().Name());
    else
        Report::Warning("Skeleton animator has no bone " + bone);
    if (TryAttachToContainer(object, boneIndex)) return &object;
    Report::Error("Could not attach " + object.Name() +
                  " to any bone. No skeleton animators and container has no target for bone " + Object().Name());
    if (const auto* figure = Object().Get<UiRect>())  // at its feet it would lie below the edge of the screen
        object.SetPosition(figure->WorldBox().Middle());
    // The object still exists and is left to the caller, though no bone or container holds it.
    return nullptr;
}

bool CharacterView::TryAttachToContainer(SceneObject& object, int slot) {
    if (slot < 0 || slot >= std::ssize(_attachmentContainers)) {
        Report::Warning("Not found container");
        return false;
    }
    if (!_attachmentContainers[slot]) return false;
    object.SetParent(Appear(_attachmentContainers[slot]).Get());
    // Only after SetParent does zero mean the place of the container.
    object.SetLocalPosition({});
    return true;
}

REGISTER_COMPONENT(CharacterView);
