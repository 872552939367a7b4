#pragma once

#include "engine/base/event.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <string>

class SceneLoading;

// Leads from scene to scene: behind a fader, with the input locked, while the next scene is built in the
// background. The old scene goes before the new one is woken.
class SceneTransition final : public Component {
    BOOST_DESCRIBE_CLASS(SceneTransition, (Component), (), (), ())

public:
    // False, and nothing has happened, while another change runs or if there is no such scene. If the scene
    // turns out to be damaged, the player stays where they are, and `onFail` is called instead.
    static bool SwitchToScene(const std::string& sceneName, std::function<void()> onComplete = {},
                              bool doNotSave = false, std::function<void()> onFail = {});

    static bool IsLoadingInProgress();
    static bool IsCovered() { return Host()._isCovered; }  // nothing of the scene can be seen or pressed
    static bool IsPlayGoingOn();                           // somebody is busy who can't be left in the middle
    static std::string CurrentSceneName();

    static inline Event<> OnLeaving;                           // what the player leaves saves itself now
    static inline Event<const std::string&> OnGoingOn;         // a place where they will begin the next time
    static inline Event<> OnStayed;                            // the place didn't open after all
    static inline Event<> OnCovered;                           // the screen is; what waits for the player ends now
    static inline Event<bool&> IsAnybodyBusy;                  // who is, says so; the old scene waits for them
    static inline Event<const std::string&> OnSceneLoadBegun;  // the old scene is about to go
    static inline Event<const std::string&> OnSceneLoaded;     // all is done, input is free again

    static void SendChangeLocationAnalytics(const std::string& currentLocation, const std::string& previousLocation);

private:
    struct Change {
        std::string sceneName, formerName;
        std::function<void()> stayWherePlayerWas, onComplete, onFail;
    };
    static SceneTransition& Host();  // outlives every scene
    static void SaveWhatIsLeft(std::string& sceneName, bool doNotSave);
    Routine Run(Change change);

    std::string _currentSceneName;
    bool _isLoading = false, _isCovered = false;
};
