#pragma once

#include "engine/base/list.h"
#include "engine/input/input_lock.h"
#include "hidden_objects/framework/stage_panel.h"
#include "hidden_objects/universal/event_tasks.h"

class UniversalHOStageSlots;
class UniversalHOStageSlotsLine;

// A part of a line: its tasks have a slot of their own on the panel, from the beginning on.
class UniversalHOStageSlotsSubstageClassic final : public Component, private IEventTasksOwner {
public:
    enum class PanelModeEnum { None, TaskSlot };
    BOOST_DESCRIBE_NESTED_ENUM(PanelModeEnum, None, TaskSlot)

private:
    BOOST_DESCRIBE_CLASS(UniversalHOStageSlotsSubstageClassic, (Component), (), (),
                         (_substageName, _isCloseNotesAndZZOnWin, _panelSlot, _panelMode, _winEffectsList,
                          _additionalEvents, _tasks))

public:
    void InitSubstage(UniversalHOStageSlots& stage, UniversalHOStageSlotsLine& line);
    void StartSubstage() { _eventTasks.Start(); }
    void EndWhatWasBrokenOff() const { _eventTasks.EndWhatWasBrokenOff(); }
    bool IsWin() const { return _eventTasks.AreAllFullyCompleted(); }
    void WinStageBase(bool isLast, std::function<void()> functionEnd);
    void LoadWinEffects() const { _winEffectsList.Load(); }

    std::string GetDefaultState() const { return ToJson(FreshState()); }
    std::string GetCurrentState() const { return ToJson(_state); }
    void SetSerializedState(const std::string& serializedState);

    void AddToPanel(std::vector<LabelsInCustomPanelInfo>& slots) const;
    void PanelUpdate(const StagePanel& panel) const;
    void HideWhatIsElsewhere(const HOPagesBase* pages) const;
    const EventTasks::Events& GetAllEvents() const { return _eventTasks.AllEvents(); }
    EventTasks::Events Wanted() const { return _eventTasks.Wanted(); }

private:
    bool IsPlayed() const override;
    void OnEventDone() override;
    void OnEventShown() override;
    void CheckWin() override;

    EventTasksState FreshState() const;
    std::string Name() const;  // before those of its tasks

    std::string _substageName;
    bool _isCloseNotesAndZZOnWin = true;
    Ref<SceneObject> _panelSlot;
    PanelModeEnum _panelMode = PanelModeEnum::None;
    AdditionalHideEffectsList _winEffectsList;
    EventTasks::Events _additionalEvents;  // that belong to no task
    EventTasks::Tasks _tasks;

    Ref<UniversalHOStageSlots> _stageSlots;
    Ref<UniversalHOStageSlotsLine> _substagesLine;
    EventTasksState _state;
    EventTasks _eventTasks;
};

// Parts that are played one after another, while other lines go on beside them.
class UniversalHOStageSlotsLine final : public Component {
    BOOST_DESCRIBE_CLASS(UniversalHOStageSlotsLine, (Component), (), (), (_lineName, _substages))

public:
    using Substage = UniversalHOStageSlotsSubstageClassic;

    const std::string& LineName() const { return _lineName; }
    const List<Ref<Substage>>& Substages() const { return _substages; }
    Substage* GetCurrentSubstage() const;  // none before the beginning and behind the end

    void ForgetWhatIsMissing() { std::erase(_substages, nullptr); }
    void Init(UniversalHOStageSlots& stage);
    void StartSubstages();
    bool CheckIsLineWin() const { return _substages.empty() || _substages.back()->IsWin(); }
    void CheckIsCurrentSubstageWin();

protected:
    void OnDisabled() override;

private:
    void GoToNextSubtage();

    std::string _lineName;
    List<Ref<Substage>> _substages;

    Ref<UniversalHOStageSlots> _stageSlots;
    int _currentSubstage = -1;
    bool _isLeavingSubstage = false;
    InputLock::Token _leavingSubstage;
};

// The states of all parts of each line, as texts.
struct SlotsStageState : IHoStageState {
    List<List<std::string>> SubstagesStates;
};
BOOST_DESCRIBE_STRUCT(SlotsStageState, (), (SubstagesStates))

// Several lines of tasks are worked through side by side, in any order.
class UniversalHOStageSlots final : public AUniversalHOStage<SlotsStageState> {
    BOOST_DESCRIBE_CLASS(UniversalHOStageSlots, (AUniversalHOStage<SlotsStageState>), (), (),
                         (_customPanelObject, _substagesLines, _pageComponent))

public:
    void ForgetWhatIsMissing() override;
    void Close() override { _panel.Leave(); }
    bool IsWin() const override;
    void UpdateLockedTaskIndication() override;
    UniversalHOHintAction GetHintAction() override;
    int GetTotalValueForCounter() const override { return 1; }
    int GetCurrentValueForCounter() const override { return IsWin(); }

    void SetSerializedState(const std::string& serializedState) override;
    std::string GetSerializedCurrentState() const override;

    // For its parts.
    UniversalHOController& Controller() const { return *_hOController; }
    void OnEventDone();

protected:
    void InitStage() override;
    void StartStage() override;
    void WinStage(Callback functionEnd) override;
    SlotsStageState GetDefaultState() const override;

private:
    template <class Text>
    SlotsStageState Collect(Text text) const;

    Ref<SceneObject> _customPanelObject;
    List<Ref<UniversalHOStageSlotsLine>> _substagesLines;
    Ref<HOPagesBase> _pageComponent;

    StagePanel _panel;
};
