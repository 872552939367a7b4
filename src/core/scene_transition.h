#pragma once

#include "core/scene_transition_logic.h"
#include "engine/input/input_lock.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// Leads from scene to scene, with the input locked. What is left saves itself; the rest is up to the installed logic.
class SceneTransition final : public Component {
    BOOST_DESCRIBE_CLASS(SceneTransition, (Component), (), (), ())

public:
    // False, and nothing has happened, while another change runs or if there is no such scene. If the scene
    // turns out to be damaged, the player stays where they are, and `onFail` is called instead.
    static bool SwitchToScene(const std::string& sceneName, std::function<void()> onComplete = {},
                              bool doNotSave = false, std::function<void()> onFail = {});

    static void SetLoadLogic(std::shared_ptr<ISceneTransitionLogic> logic);  // not on the way
    static bool IsLoadingInProgress() { return Host()._logic->IsLoadingInProgress(); }
    static bool IsCovered() { return Host()._logic->IsCovered(); }
    static bool IsPlayGoingOn();  // somebody is busy who can't be left in the middle
    static std::string CurrentSceneName();
    static bool IsMenuLocation(const std::string& sceneName);  // never the scene to go on in

    static inline Event<> OnLeaving;                           // what the player leaves saves itself now
    static inline Event<const std::string&> OnGoingOn;         // a place where they will begin the next time
    static inline Event<> OnStayed;                            // the place didn't open after all
    static inline Event<> OnCovered;                           // the screen is; what waits for the player ends now
    static inline Event<bool&> IsAnybodyBusy;                  // who is, says so; the old scene waits for them
    static inline Event<const std::string&> OnSceneLoadBegun;  // the old scene is about to go
    static inline Event<const std::string&> OnSceneLoaded;     // all is done, input is free again

    static void SendChangeLocationAnalytics(const std::string& currentLocation, const std::string& previousLocation);

    static SceneTransition& Host();  // outlives every scene

private:
    static void SaveWhatIsLeft(std::string& sceneName, bool doNotSave);
    void Install(std::shared_ptr<ISceneTransitionLogic> logic);

    std::shared_ptr<ISceneTransitionLogic> _logic;
    Subscription _begun, _loaded;
    InputLock::Token _lock;
};
