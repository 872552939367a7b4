#pragma once

#include "hidden_objects/framework/ho_stage_base.h"
#include "hidden_objects/framework/stage_panel.h"
#include "hidden_objects/framework/voice_extension.h"
#include "hidden_objects/universal/event_tasks.h"

// Tasks of any kind, shown as names, as pictures or as words of a text, which somebody may speak.
class UniversalHOStageClassic final : public AUniversalHOStage<EventTasksState>, private IEventTasksOwner {
public:
    enum class PanelMode {
        TaskPanel,
        ItemPanel,
        BigTextInPanel,
        MiniTaskPanel,
        MiniItemPanel,
        BigTextInMiniPanel,
        WithoutPanel
    };
    BOOST_DESCRIBE_NESTED_ENUM(PanelMode, TaskPanel, ItemPanel, BigTextInPanel, MiniTaskPanel, MiniItemPanel,
                               BigTextInMiniPanel, WithoutPanel)

private:
    BOOST_DESCRIBE_CLASS(UniversalHOStageClassic, (AUniversalHOStage<EventTasksState>), (OnStateUpdate), (),
                         (_counterMode, _isHintRandom, _voiceExtension, _panelMode, _itemPanelParameters,
                          _miniPanelParameters, _miniItemPanelCellsCount, _isTasksInVoiceovers,
                          _isTaskCountIndicatorsVisibleInPanel, _isTaskCountIndicatorsAlwaysVisibleForMultiTasks,
                          _isTaskLockIndicatorsVisibleInPanel, _pageComponent, _additionalEvents, _tasks))

public:
    void Close() override;
    bool IsWin() const override;
    bool CanGoOn() const override;

    void OnStateUpdate();
    void UpdateInputs() override;
    void UpdateLockedTaskIndication() override;
    UniversalHOHintAction GetHintAction() override;

    int GetTotalValueForCounter() const override;
    int GetCurrentValueForCounter() const override;

protected:
    void InitStage() override;
    void StartStage() override;
    void WinStage(Callback functionEnd) override;
    EventTasksState GetDefaultState() const override;

private:
    bool IsPlayed() const override;
    void OnEventDone() override;
    void OnEventShown() override;
    void CheckWin() override;

    bool IsList() const;
    bool IsListOfPictures() const;  // of names or pictures, and not a text
    void PanelShow();
    void PanelCountersUpdate();
    void PanelLocksUpdate();
    std::string GetBigText() const;

    HOStageCounterMode _counterMode = HOStageCounterMode::TASK;
    bool _isHintRandom = true;
    UniversalHOVoiceExtension _voiceExtension;
    PanelMode _panelMode = PanelMode::TaskPanel;
    ItemPanelSettings _itemPanelParameters;
    MiniTaskPanelSettings _miniPanelParameters;
    int _miniItemPanelCellsCount = 3;
    bool _isTasksInVoiceovers = true;  // the text's table, else it is that of all tasks
    bool _isTaskCountIndicatorsVisibleInPanel = true, _isTaskCountIndicatorsAlwaysVisibleForMultiTasks = false;
    bool _isTaskLockIndicatorsVisibleInPanel = true;
    Ref<HOPagesBase> _pageComponent;
    EventTasks::Events _additionalEvents;  // that belong to no task
    EventTasks::Tasks _tasks;

    EventTasks _eventTasks;
    StagePanel _panel;
};
