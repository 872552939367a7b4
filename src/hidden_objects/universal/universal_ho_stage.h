#pragma once

#include "engine/reflection/saved_record.h"
#include "hidden_objects/framework/ho_task.h"
#include "kits/stages/keep_lengths.h"

class UniversalHOController;

using UniversalHOHintAction = HOHint;

// Marks the records in which stages keep their state. All described members are saved.
struct IHoStageState {};

// One part of a search whose stages are components, each with a state of its own. Whatever the player does changes that
// state, has it saved and asks whether the stage is won.
class AUniversalHOStageBase : public Component {
    BOOST_DESCRIBE_CLASS(AUniversalHOStageBase, (Component), (), (),
                         (_stageName, _winEffectsList, _isCloseNotesAndZZOnWin, _isTaskCounterVisible,
                          _renamedPanelTitleKey))

public:
    using Callback = std::function<void()>;

    const std::string& StageName() const { return _stageName; }

    // Its life. It is built once from its state, begun each time the player comes, and won once.
    virtual void ForgetWhatIsMissing() {}  // of what the scene should have
    void InitStageBase(UniversalHOController& hOController);
    void StartStageBase();
    virtual void Close() = 0;  // the player leaves in the middle
    virtual bool IsWin() const = 0;
    virtual bool CanGoOn() const { return true; }  // or all that is left has still to come from elsewhere
    void WinStageBase(Callback functionEnd);
    void LoadWinEffects() const { _winEffectsList.Load(); }

    virtual void UpdateInputs() {}  // the panel shows other tasks
    virtual void UpdateLockedTaskIndication() {}
    virtual UniversalHOHintAction GetHintAction() = 0;

    virtual int GetTotalValueForCounter() const = 0;
    virtual int GetCurrentValueForCounter() const = 0;
    virtual int GetTotalCorrectClicksCount() const { return GetTotalValueForCounter(); }
    virtual int GetCurrentCorrectClicksCount() const { return GetCurrentValueForCounter(); }

    virtual void SetSerializedState(const std::string& serializedState) = 0;
    virtual std::string GetSerializedDefaultState() const = 0;
    virtual std::string GetSerializedCurrentState() const = 0;

protected:
    virtual void InitStage() = 0;
    virtual void StartStage() = 0;
    virtual void WinStage(Callback functionEnd) { functionEnd(); }

    void OnEventComplete() const;  // the player has done one thing of it
    std::string TextKey() const;   // of what the panel says

    std::string _stageName;
    AdditionalHideEffectsList _winEffectsList;
    bool _isCloseNotesAndZZOnWin = true, _isTaskCounterVisible = false;
    std::string _renamedPanelTitleKey;  // what it is called, on a plate above the panel
    Ref<UniversalHOController> _hOController;
};

template <std::derived_from<IHoStageState> TState>
class AUniversalHOStage : public AUniversalHOStageBase {
    BOOST_DESCRIBE_CLASS(AUniversalHOStage, (AUniversalHOStageBase), (), (), ())

public:
    // What was saved of another version of the scene keeps what fits.
    void SetSerializedState(const std::string& serializedState) override {
        const TState fresh = GetDefaultState();
        _state = fresh;
        FromJson(serializedState, _state);
        KeepLengths(fresh, _state);
        Mend(_state, fresh);
    }
    std::string GetSerializedDefaultState() const override { return ToJson(GetDefaultState()); }
    std::string GetSerializedCurrentState() const override { return ToJson(_state); }

protected:
    virtual TState GetDefaultState() const = 0;
    virtual void Mend(TState& /*saved*/, const TState& /*fresh*/) const {}  // what can't be played on
    TState _state;
};

// What ends a stage, or a part of one: what was found has gone, notes and close-ups are closed, the effects are over.
Routine ShowHOWinSequence(UniversalHOController& scene, bool isNoteClosed, bool isCloseUpClosed,
                          const AdditionalHideEffectsList& effects, std::function<void()> functionEnd);
