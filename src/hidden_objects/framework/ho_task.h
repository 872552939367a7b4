#pragma once

#include "engine/base/list.h"
#include "engine/objects/scene_object.h"
#include "hidden_objects/framework/hide_effects.h"
#include "scenes/actions/action_step.h"

#include <string>
#include <vector>

using SceneObjects = std::vector<Ref<SceneObject>>;
bool Contains(const SceneObjects& objects, const SceneObject& object);
bool AreAllActive(const SceneObjects& objects);
bool IsAnyWithin(const SceneObjects& things, const SceneObjects& places);  // on or below one of them

// One entry of the list that the player works through, and the things that count for it.
class HOTask {
    BOOST_DESCRIBE_CLASS(HOTask, (), (TaskName, ListTaskGameObjects), (), (_completeEffectsList))

public:
    std::string TaskName;
    SceneObjects ListTaskGameObjects;
    std::string TaskNameLocalizedString;  // what the player reads, unless it is empty

    std::string DisplayName(const std::string& hoName) const;  // on the panel: the boldest players may get a riddle
    static std::string DisplayName(const std::string& hoName, const std::string& taskName);

    void ShowCompleteEffects(Component& host, std::function<void()> functionEnd);
    void LoadCompleteEffects() { _completeEffectsList.Load(); }
    void PrepareEffects() const { _completeEffectsList.Prepare(); }

private:
    AdditionalHideEffectsList _completeEffectsList;
};

enum class HOMARKTYPE {
    CLICKWITHANIMATION,  // a zone is pressed
    DRAGDROP             // an item is dragged onto a zone
};
BOOST_DESCRIBE_ENUM(HOMARKTYPE, CLICKWITHANIMATION, DRAGDROP)

// Something to be done first: a chest to open, a cloth to pull away. Until then it locks things and other marks.
// Zones that the scene doesn't say are found by their names.
class HOMark {
    BOOST_DESCRIBE_CLASS(HOMark, (), (MarkName, MarkType, UnlockObjects, UnlockOtherMarks), (),
                         (_clickZone, _dropItem, _dropZone))

public:
    std::string MarkName;
    HOMARKTYPE MarkType = HOMARKTYPE::CLICKWITHANIMATION;
    SceneObjects UnlockObjects;
    List<std::string> UnlockOtherMarks;

    SceneObject* ClickZone() const { return Find(_clickZone, "ClickZone"); }
    SceneObject* DropItem() const { return Find(_dropItem, "DropItem"); }
    SceneObject* DropZone() const { return Find(_dropZone, "DropZone"); }

    void UpdateInput(bool isActive) const;
    SceneObjects GetHintGameobjects() const;
    void LoadInCompletedState() const;

private:
    SceneObject* Find(Ref<SceneObject>& zone, const char* ending) const;
    mutable Ref<SceneObject> _clickZone, _dropItem, _dropZone;
};

// What happens when a mark's item is dropped where it belongs.
class HOMarkActionSteps : public Component {
    BOOST_DESCRIBE_CLASS(HOMarkActionSteps, (Component), (ActionSteps, ExecuteActionSteps), (), ())

public:
    StepList ActionSteps;
    virtual void ExecuteActionSteps();
};

// Something that a hint could point at.
struct HOHintAction {
    SceneObjects ObjectsForCheckIsAvailable;  // where these lie decides which way the hint leads
    SceneObjects ObjectsForShowHintPoint;
};

// The answer to a player who asked for a hint.
struct HOHint {
    SceneObjects GameObjectsForHint;  // to point at together; none: no hint
    bool IsResetHint = false;         // it is spent, and the button has to charge again

    static HOHint At(SceneObjects objects);  // spent by what can be worked on there, not by the way there
};
