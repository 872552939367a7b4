#pragma once

#include "core/singleton.h"
#include "engine/base/event.h"
#include "interface/hint_behaviour.h"
#include "scenes/actions/hintable.h"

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

// How the hint button looks.
struct HintModeStruct {
    Ref<SceneObject> HintAnimationObject, HintHardmodeObject;  // with hints, and where there are none
    std::vector<Ref<SceneObject>> HintAdditionalChargingAnimations;
};
BOOST_DESCRIBE_STRUCT(HintModeStruct, (), (HintAnimationObject, HintHardmodeObject, HintAdditionalChargingAnimations))

// Answers the hint button: the first handler whose situation it is says what to point at. And it knows what is
// still to do: of the present location by its objects, of any other by what was saved when the player left it.
class HintController final : public StaticInstance<HintController> {
    BOOST_DESCRIBE_CLASS(HintController, (StaticInstance<HintController>), (), (),
                         (_dialogGoToLocation, _pointerPrefab, _mode, _hints, _overInterface, _underInterface))

public:
    void Init();
    void Load();
    void UnLoad();
    bool ShowHint();  // whether it is spent with that

    // None of both functions ends it.
    void SetCustomHint(const std::string& sceneName, std::function<std::vector<SceneObject*>()> getHintTargetFunc,
                       std::function<bool()> shouldHintDischarge = {});
    const CustomHint& GetCustomHint() const { return _customHint; }
    const HintModeStruct& HintMode() const { return _mode; }

    // ---- pointing, for the handlers

    static constexpr int ChosenLayer = -1;  // over the interface or under it, as the situation is
    int OverInterface() const { return _overInterface; }

    bool PointAt(IHintable& hintable);        // whether the hint is spent with that
    void ShowAnimation(SceneObject* target);  // where an item is wanted, at the item as well
    void AddNewHint(SceneObject& target, int layer);
    void StartAnimation();                                     // of all that were added
    void ShowDialogueWindow(const std::string& locationName);  // advises to go there

    // What it points at, for a player who can't see: places of the world.
    static inline Event<Vec2> OnGoToLocation, OnClickShowed;
    static inline Event<Vec2, Vec2> OnUseShowed;  // the item and what wants it

    // ---- what is to do in a location

    static std::vector<std::string> GetActiveEvents(const std::string& sceneName);     // not done yet
    static std::vector<std::string> GetAvailableEvents(const std::string& sceneName);  // can be done now
    static bool HasUncompletedStatus(const std::string& sceneName);
    static bool IsFirstVisitToLocation(const std::string& sceneName);

    // Uses that belong together count only when each of them is done or has its item.
    static bool DependenciesFilter(const std::string& eventName, const std::string& locationName,
                                   const std::vector<std::string>& dependencies, const std::vector<int>& lengths);

    // The one that speaks for an object with several of them; none if it has none.
    static IHintable* GetPriorityIHintable(const SceneObject& object, const std::vector<IHintable*>& hintables);

protected:
    void OnCreated() override {}  // counts from Init on
    void OnEnabled() override;

private:
    void RemoveEndedHint(HintAnimationController& pointer);
    void OnSettingsChange();
    void ShowWhetherHintsAreOn(bool areOn);

    Ref<DialogGoToLocationController> _dialogGoToLocation;
    Ref<SceneObject> _pointerPrefab;  // is laid on what it points at
    HintModeStruct _mode;
    std::vector<std::unique_ptr<HintSystem::HintBehaviour>> _hints;
    int _overInterface = 123, _underInterface = 95;

    CustomHint _customHint;
    std::vector<Ref<HintAnimationController>> _activeHints;
    bool _isHintSettingOn = true;
};
