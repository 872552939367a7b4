#pragma once

#include "engine/base/event.h"
#include "hints/hint_behaviour.h"
#include "interface/hint_button.h"
#include "scenes/actions/hintable.h"
#include "scenes/location_events.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

class DialogGoToLocationController;
class HintAnimationController;

// Asked for by what leads the player through a scene of its own for a while.
struct CustomHint {
    std::string Scene;  // none, and there is no such hint
    std::function<std::vector<SceneObject*>()> GetHintTargetFunc;
    std::function<bool()> ShouldHintDischarge;  // always, if there is none
};

// Answers the hint button: the first handler whose situation it is says what to point at.
class HintController final : public HintButton, public LocationEvents {
    BOOST_DESCRIBE_CLASS(HintController, (HintButton), (), (),
                         (_dialogGoToLocation, _pointerPrefab, _hints, _overInterface, _underInterface))

public:
    static inline Ref<HintController> Instance;

    void Init() override;
    void Load() override;
    bool ShowHint() override;
    bool ShowExpeditionHint();  // whatever the situation is

    // None of both functions ends it.
    void SetCustomHint(const std::string& sceneName, std::function<std::vector<SceneObject*>()> getHintTargetFunc,
                       std::function<bool()> shouldHintDischarge = {});
    const CustomHint& GetCustomHint() const { return _customHint; }

    // ---- pointing, for the handlers

    static constexpr int ChosenLayer = -1;  // over the interface or under it, as the situation is
    int OverInterface() const { return _overInterface; }

    static bool CanPointAt(IHintable& hintable);
    bool PointAt(IHintable& hintable);        // whether the hint is spent with that
    void ShowAnimation(SceneObject* target);  // where an item is wanted, at the item as well
    void AddNewHint(SceneObject& target, int layer);
    void StartAnimation();                                     // of all that were added
    void ShowDialogueWindow(const std::string& locationName);  // advises to go there

    // What it points at, for a player who can't see: places of the world.
    static inline Event<Vec2> OnGoToLocation, OnClickShowed;
    static inline Event<Vec2, Vec2> OnUseShowed;                            // the item and what wants it
    static inline Event<const std::string&, const std::string&> LogTarget;  // their names; the second may be none

private:
    void RemoveEndedHint(HintAnimationController& pointer);

    Ref<DialogGoToLocationController> _dialogGoToLocation;
    Ref<SceneObject> _pointerPrefab;  // is laid on what it points at
    std::vector<std::unique_ptr<HintSystem::HintBehaviour>> _hints;
    int _overInterface = 123, _underInterface = 95;

    CustomHint _customHint;
    std::vector<Ref<HintAnimationController>> _activeHints;
};
