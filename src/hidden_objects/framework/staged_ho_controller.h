#pragma once

#include "engine/input/input_lock.h"
#include "hidden_objects/framework/event_bits.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "hidden_objects/framework/ho_stage_base.h"

// Plays stages one after another. A stage is left when it is won and the last of its found things has gone,
// however many were on their way at once; from the winning find until then the input is locked.
class StagedHOController : public HOControllerBase {
    BOOST_DESCRIBE_CLASS(StagedHOController, (HOControllerBase), (), (), ())

public:
    using Stages = std::vector<std::unique_ptr<HOStageBase>>;

    void TaskFound(SceneObject* spriteName) override;
    void MarkExecute(const std::string& markName) override;
    void UpdateInputs() override;
    void UpdateLockedTaskIndication() override;
    HOHint GetHintInfo() override;

    bool IsEventDone(const std::string& eventName) const override { return _events.IsDone(eventName); }
    void SetEventDone(const std::string& eventName) override { SetEvents({{eventName, true}}); }
    void SetEventUndone(const std::string& eventName) override { SetEvents({{eventName, false}}); }
    void SetEvents(const std::map<std::string, bool>& events);  // done or not, all in one save

    // What stages must know of where they are played.
    virtual bool IsCounterCommonForAllStages() const { return false; }
    virtual void CheckFastItemFoundHOAchievements() {}
    virtual const Stages& AllStages() const = 0;

protected:
    virtual bool IsSaving() const { return true; }

    void InitStages(Stages& stages);
    void ShowWhatWasDone();     // without playing
    void PlayFirstOpenStage();  // goes on where the player left off
    void StopPlaying();
    virtual void GoToNextStage();       // the present one is won, and all that it showed is over
    HOStageBase* CurrentStage() const;  // none before the beginning and behind the end

    void OnDisabled() override { _inputLock.Release(); }

    int _currentStage = -1;

private:
    void HasDisappeared();
    void LoadNextStage();
    HOStageBase::Callback WhilePlayed(void (StagedHOController::*next)());

    EventBits _events;
    int _disappearObjectCount = 0;  // found, and still to be seen
    bool _isLeavingStage = false;   // it was won, and takes no more finds
    int _round = 0;                 // of playing; what comes from an earlier one is ignored
    InputLock::Token _inputLock;
};
