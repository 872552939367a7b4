#pragma once

#include "core/singleton.h"
#include "scenes/actions/hintable.h"

#include <string>
#include <vector>

// Answers the hint button, and knows what is still to do: of the present location by its objects, of any
// other by what was saved when the player left it.
class HintController : public StaticInstance<HintController> {
public:
    void Init() {}
    void Load() {}
    void UnLoad() {}
    bool ShowHint() { return false; }  // whether there was something to show

    static std::vector<std::string> GetActiveEvents(const std::string& sceneName);     // not done yet
    static std::vector<std::string> GetAvailableEvents(const std::string& sceneName);  // can be done now
    static bool HasUncompletedStatus(const std::string& sceneName);
    static bool IsFirstVisitToLocation(const std::string& sceneName);

    // Uses that belong together count only when each of them is done or has its item.
    static bool DependenciesFilter(const std::string& eventName, const std::string& locationName,
                                   const std::vector<std::string>& dependencies, const std::vector<int>& lengths);

    // The one that speaks for an object with several of them; none if it has none.
    static IHintable* GetPriorityIHintable(const SceneObject& object, const std::vector<IHintable*>& hintables);
};
