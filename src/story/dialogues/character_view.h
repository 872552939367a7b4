#pragma once

#include "engine/animation/skeleton_animator.h"
#include "engine/base/list.h"
#include "engine/ui/canvas_group.h"

#include <functional>

class Person;

// Somebody on the stage of a talk: a puppet with its faces, and a skeleton that moves a hand. What is given or taken
// lies on the bone "object_slot_0"; one without such a bone has a place for it.
class CharacterView final : public Component {
    BOOST_DESCRIBE_CLASS(CharacterView, (Component), (), (), (_canvasGroup, _skeletonAnimator, _attachmentContainers))

public:
    static constexpr const char* AttachBonePrefix = "object_slot_";
    static std::string GetAttachableBoneName(int slot) { return AttachBonePrefix + std::to_string(slot); }

    const Ref<::CanvasGroup>& CanvasGroup() const { return _canvasGroup; }

    // A face is there at once; a gesture calls back at its end, or when something else takes its place.
    void PlayAnimation(const std::string& animationName, std::function<void()> onComplete, bool isLooped);
    void LoadAnimation(const std::string& animationName, bool isLooped);

    void LookToTheMiddle(float positionX);  // of the stage, from that place on it

    SceneObject* CreateBoneFollowerContainer(SceneObject& object, int boneIndex);  // none if it can't hold it
    bool TryAttachToContainer(SceneObject& object, int slot);

private:
    Person* FindPerson(const std::string& face) const;  // none if that is no face

    Ref<::CanvasGroup> _canvasGroup;
    Ref<SkeletonAnimator> _skeletonAnimator;
    List<Ref<SceneObject>> _attachmentContainers;  // by slots
};
