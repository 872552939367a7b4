#pragma once

#include "engine/base/list.h"
#include "engine/input/input_lock.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "hidden_objects/framework/whole_scene.h"
#include "hidden_objects/universal/universal_ho_stage.h"
#include "scenes/actions/hintable.h"
#include "scenes/early_search.h"

// A list of texts, each of them the state of a stage.
struct UniversalHOControllerState {
    List<std::string> SerializedStagesState;
};
BOOST_DESCRIBE_STRUCT(UniversalHOControllerState, (), (SerializedStagesState))

// A search in which pressing, dragging and keeping an order can be mixed, as a scene of its own or in a close-up. Its
// stages are components that keep a state and take their input themselves; this leads from one to the next.
class UniversalHOController final : public HOControllerBase, public IHintable, public IEarlySearch {
public:
    enum class HOType { HO, MiniHO };  // a whole scene, or one in a close-up
    BOOST_DESCRIBE_NESTED_ENUM(HOType, HO, MiniHO)

private:
    BOOST_DESCRIBE_CLASS(UniversalHOController, (HOControllerBase), (), (),
                         (_name, _hOType, _isBlockMapLocations, _isCounterCommonForAllStages, _isStopAllVoicesOnHOClose,
                          _stages))

public:
    void InitHO() override;
    bool IsHOComplete() const;

    // For the stages.
    const List<Ref<AUniversalHOStageBase>>& Stages() const { return _stages; }
    AUniversalHOStageBase* GetCurrentStage() const;  // none before the beginning and behind the end
    void SaveCurrentStage();
    void CheckIsCurrentStageWin();
    void CheckFastItemFoundHOAchievements() const;
    bool IsCounterCommonForAllStages() const { return _isCounterCommonForAllStages; }

    // They take what the player does themselves.
    void TaskFound(SceneObject*) override {}
    void MarkExecute(const std::string&) override {}
    void UpdateInputs() override;
    void UpdateLockedTaskIndication() override;
    HOHint GetHintInfo() override;

    void PreWin() override;
    void Win() override;
    void PressWinOkButton() override;

    bool IsWholeScene() const override { return _hOType == HOType::HO; }
    void StepAside() override { CloseHO(); }
    void GoOn() override { StartHO(); }
    bool IsEventDone(const std::string&) const override { return false; }
    void SetEventDone(const std::string&) override {}
    void SetEventUndone(const std::string&) override {}

    int GetTotalValueForCounter(bool isForOnlyCurrentStage) const override;
    int GetCurrentValueForCounter(bool isForOnlyCurrentStage) const override;
    int GetTotalCorrectClicksCount() const override;
    int GetCurrentCorrectClicksCount() const override;

    std::string GetName() override;
    bool IsHintable() override;
    std::vector<SceneObject*> GetHintTarget(bool& isResetHint) override;  // the way to the close-up that it is in
    std::vector<std::string> GetObjectsBlockedByThis() override { return {}; }

protected:
    void OnCreated() override { InitHO(); }
    void OnEnabled() override { StartHO(); }
    void OnDisabled() override;

private:
    void StateLoad();
    void StateSave() const;

    void StartHO();
    void GoToNextStage();
    void CloseHO();
    int Sum(int (AUniversalHOStageBase::*value)() const) const;

    std::string _name = "ho_name";  // its saves are kept under it
    HOType _hOType = HOType::HO;
    bool _isBlockMapLocations = false, _isCounterCommonForAllStages = false, _isStopAllVoicesOnHOClose = false;
    List<Ref<AUniversalHOStageBase>> _stages;

    bool _isInited = false;
    UniversalHOControllerState _state;
    int _currentStage = -1;
    InputLock::Token _leavingStage;  // it is won, and shows so
    bool _isLeavingStage = false;
    WholeScene _wholeScene;
};
