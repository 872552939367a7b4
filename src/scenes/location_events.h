#pragma once

#include <string>
#include <vector>

class IHintable;
class SceneObject;

// What there is to do in the locations: in the present one by its objects, in any other by what was saved when the
// player left it.
class LocationEvents {
public:
    static std::vector<std::string> GetActiveEvents(const std::string& sceneName);     // not done yet
    static std::vector<std::string> GetAvailableEvents(const std::string& sceneName);  // can be done now
    static bool HasUncompletedStatus(const std::string& sceneName);
    static bool IsFirstVisitToLocation(const std::string& sceneName);
    static bool IsWorthGoing(const std::string& sceneName);  // there is something new, or something to do

    // Uses that belong together count only when each of them is done or has its item.
    static bool DependenciesFilter(const std::string& eventName, const std::string& locationName,
                                   const std::vector<std::string>& dependencies, const std::vector<int>& lengths);

    // The one that speaks for an object with several of them; none if it has none.
    static IHintable* GetPriorityIHintable(const SceneObject& object, const std::vector<IHintable*>& hintables);
};
