#pragma once

#include "engine/objects/component.h"
#include "scenes/actions/hintable.h"
#include "scenes/closed_ways.h"

#include <boost/describe/class.hpp>

#include <string>
#include <vector>

class MGPanelController;
class ZoneControllerBase;

// A mini-game, in a scene of its own ("mg_...") or in a close-up. Here is what they all share: the panel with
// skip and reset, the map that is closed meanwhile, the clocks, the hints, and what winning means. How it is
// played is up to the classes derived from this.
class MgManager : public Component, public IHintable {
    BOOST_DESCRIBE_CLASS(MgManager, (Component), (SkipMg, ResetMg, ClearMgSave), (), (_mgName, _mgInfo, _winAction))

public:
    const std::string& MgName() const { return _mgName; }  // of its saved state; in a scene of its own the scene's
    SceneObject* WinAction() const { return _winAction.Get(); }
    bool IsMgWon() const;

    virtual void SkipMg() = 0;
    virtual void ResetMg() = 0;
    void ClearMgSave() const;  // for those who make the game

    bool IsHintable() final;
    std::vector<SceneObject*> GetHintTarget(bool& isResetHint) final;  // the way to the close-up that it is in
    std::vector<std::string> GetObjectsBlockedByThis() final { return {}; }

protected:
    virtual void SaveState() = 0;  // in the story only
    virtual void SetDefaultState() = 0;
    virtual void LoadGame() = 0;
    virtual void CheckWin() = 0;
    virtual void Win() = 0;
    virtual bool RefusesSkip() { return false; }  // and says why; the player's skip isn't spent then
    virtual void OnPreCloseZone();
    virtual void OnOpenZone() {}

    void StartGame(bool needBlockMapLocations);  // each time it begins, before its state is read
    void EndGame();

    static MGPanelController* Panel();  // none where there is no HUD

    void OnCreated() override;
    void OnDestroyed() override;

    // Unless a scene says otherwise: its own name, the same, and the object "win_NAME".
    std::string _mgName, _mgInfo;  // what the panel says is found by the latter in the table "Mg_info"
    Ref<SceneObject> _winAction;   // activated, it does what the win brings, and records it

private:
    ZoneControllerBase* ParentZone() const;
    bool CheckIfPanelShouldBeShown() const;
    void ShowPanel();
    bool CountsForAwards() const;
    void SkipFromPanel();

    Routine OneMinuteTimer();
    Routine TrackMgReplayTime();
    void CheckMgAchievementsOnWin();
    void SendOnEndAnalytics() const;

    bool _isBigMg = false;   // has a scene of its own
    bool _hasEnded = false;  // since it was started last
    ClosedWays _closedWays;

    float _timer = 0, _mgReplayTime = 0;  // in seconds; the timer only knows 0 and, after a minute, 61
    RoutineHandle _runningTimerCoroutine;
};

// A place for a mini-game that isn't made yet: it wins at once.
class MgDummy final : public MgManager {
    BOOST_DESCRIBE_CLASS(MgDummy, (MgManager), (), (), ())

public:
    void SkipMg() override {}
    void ResetMg() override {}

protected:
    void OnEnabled() override;
    void SaveState() override {}
    void SetDefaultState() override {}
    void LoadGame() override {}
    void CheckWin() override {}
    void Win() override {}
};
