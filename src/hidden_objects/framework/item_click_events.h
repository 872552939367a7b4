#pragma once

#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/scene_object.h"
#include "hidden_objects/framework/hide_effects.h"

#include <boost/describe/enum.hpp>

#include <string>
#include <vector>

enum class FoundType {
    Standart,                                 // found as the effects begin
    AdditionalHideEffectFirstlyThenTaskFound  // found when they are over
};
BOOST_DESCRIBE_ENUM(FoundType, Standart, AdditionalHideEffectFirstlyThenTaskFound)

// What can be found or worked on in a hidden-object scene; hints that point at one are spent.
class HOTarget : public Component {
    BOOST_DESCRIBE_CLASS(HOTarget, (Component), (), (), ())
};

// A thing to find.
class OnHOSpriteFoundClickEvent final : public HOTarget, public IPointerDown {
    BOOST_DESCRIBE_CLASS(OnHOSpriteFoundClickEvent, (HOTarget), (TaskFound), (),
                         (_isClickAvailable, foundType, disableAfterFoundObjects, AdditionalHideEffect,
                          AdditionalHideEffects))

public:
    bool IsClickAvailable() const { return _isClickAvailable; }
    void SetClickAvailable(bool isAvailable) { _isClickAvailable = isAvailable; }  // else presses do nothing

    void OnPointerDown(const PointerEvent& event) override;
    void TaskFound();
    bool IsBeingFound() const { return _isBeingFound; }  // its effects play, and then it counts
    void LoadAdditionalHideEffects();                    // it was found before

protected:
    void OnDisabled() override { _isBeingFound = false; }

private:
    using Effect = std::unique_ptr<AdditionalHideEffectBase>;

    void CountWhenLeft();
    void Count();  // once
    void ShowEffects(std::function<void()> onEnd);
    static Routine ShowOneByOne(Ref<OnHOSpriteFoundClickEvent> thing, std::function<void()> onEnd);

    bool _isClickAvailable = true;
    FoundType foundType = FoundType::AdditionalHideEffectFirstlyThenTaskFound;
    List<Ref<SceneObject>> disableAfterFoundObjects;
    Effect AdditionalHideEffect;  // set, the list doesn't count
    List<Effect> AdditionalHideEffects;

    bool _isBeingFound = false;
    std::vector<Subscription> _left;  // until it counts
};

// A thing that something else in the scene finds.
class OnHOSpriteForceFoundClickEvent final : public HOTarget {
    BOOST_DESCRIBE_CLASS(OnHOSpriteForceFoundClickEvent, (HOTarget), (SpriteFound), (), ())

public:
    void SpriteFound();
};

// Where a mark is worked on.
class OnHOMarkExecuteClickEvent final : public HOTarget, public IPointerDown {
    BOOST_DESCRIBE_CLASS(OnHOMarkExecuteClickEvent, (HOTarget), (MarkName), (), ())

public:
    std::string MarkName;
    void OnPointerDown(const PointerEvent& event) override;
};

class OnHOMarkForceExecuteClickEvent final : public HOTarget {
    BOOST_DESCRIBE_CLASS(OnHOMarkForceExecuteClickEvent, (HOTarget), (MarkName, MarkExecute), (), ())

public:
    std::string MarkName;
    void MarkExecute();
};
