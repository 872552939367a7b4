#pragma once

#include "core/singleton.h"
#include "scenes/actions/hintable.h"

#include <string>
#include <vector>

// Answers the hint button, and knows what is still to do: of the present location by its objects, of any
// other by what was saved when the player left it.
class Image;

class HintController : public StaticInstance<HintController> {
    BOOST_DESCRIBE_CLASS(HintController, (StaticInstance<HintController>), (), (), (_pointer, _charge))

public:
    void Init() {}
    void Load();
    void UnLoad() {}
    bool ShowHint();  // whether it pointed at something to be done, and not only at the way there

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
    void OnUpdate() override;

private:
    using Targets = std::vector<SceneObject*>;

    bool HintInHiddenObjects();
    bool HintInZone();
    bool HintInLocation();
    void AdviseOtherLocation();

    void PointAt(const Targets& targets);
    void AddPointer(SceneObject& target);

    Ref<SceneObject> _pointer;  // the pattern of what shows the player where to look
    Ref<Image> _charge;         // over the button
    std::vector<Ref<SceneObject>> _pointers;
    RoutineHandle _charging;
};
