#pragma once

#include "core/player_info.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "hidden_objects/framework/whole_scene.h"
#include "scenes/actions/hintable.h"

// A hidden-object scene of its own ("ho_..."). It can be played once the events before it are done, and until its
// win is. Played again from the bonus room, nothing of it is saved but the time.
class HOController : public StagedHOController, public IHintable {
    BOOST_DESCRIBE_CLASS(HOController, (StagedHOController), (EventsBeforeStartHO, isBlockMapLocations, HOStages), (),
                         (_isCounterCommonForAllStages, _isStopAllVoicesOnHOClose))

public:
    SceneObjects EventsBeforeStartHO;
    bool isBlockMapLocations = false;  // in the story, there is no way out but to leave by the back
    Stages HOStages;

    bool IsHOActive() const;

    void PreWin() override { _wholeScene.PreWin(); }
    void Win() override;
    void PressWinOkButton() override;
    HOHint GetHintInfo() override;

    // Of the present stage or of all together.
    int GetTotalValueForCounter(bool isForOnlyCurrentStage) const override;
    int GetCurrentValueForCounter(bool isForOnlyCurrentStage) const override;
    int GetTotalCorrectClicksCount() const override;
    int GetCurrentCorrectClicksCount() const override;

    bool IsWholeScene() const override { return true; }
    bool IsCounterCommonForAllStages() const override { return _isCounterCommonForAllStages; }
    void CheckFastItemFoundHOAchievements() override { _wholeScene.FindQuickly(); }

    std::string GetName() override;
    bool IsHintable() override;
    std::vector<SceneObject*> GetHintTarget(bool& isResetHint) override;  // none: inside, the stages answer
    std::vector<std::string> GetObjectsBlockedByThis() override { return {}; }

protected:
    const Stages& AllStages() const override { return HOStages; }
    bool IsSaving() const override { return PlayerInfo::IsStory(); }

    void OnStarted() override;
    void OnDisabled() override;

    WholeScene _wholeScene;

private:
    void Begin();
    void BeginInTime(const std::string& eventDone);
    void OnHOClose();
    int Sum(int (HOStageBase::*value)() const) const;

    bool _isCounterCommonForAllStages = false, _isStopAllVoicesOnHOClose = false;

    std::string _sceneName;
};
