#include "hidden_objects/universal/universal_ho_stage_classic.h"

#include "core/components/small_components.h"
#include "core/localization.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/pages/ho_pages_base.h"
#include "hidden_objects/universal/universal_ho_controller.h"
#include "kits/acting.h"
#include "kits/stages/keep_lengths.h"

#include <boost/algorithm/string/replace.hpp>

#include <algorithm>

// ---- its life

EventTasksState UniversalHOStageClassic::GetDefaultState() const {
    return {{}, std::vector<bool>(EventTasks::GetAllEventsList(_additionalEvents, _tasks).size())};
}

void UniversalHOStageClassic::InitStage() {
    _eventTasks.Init(*this, _state, EventTasks::GetAllEventsList(_additionalEvents, _tasks), _tasks);
    const bool isSmall = _panelMode == PanelMode::MiniTaskPanel || _panelMode == PanelMode::MiniItemPanel ||
                         _panelMode == PanelMode::BigTextInMiniPanel;
    _panel.Init(*_hOController, _renamedPanelTitleKey, isSmall);
    if (_pageComponent) _pageComponent->Init();
    if (!IsListOfPictures()) return;
    for (const auto& task : _eventTasks.All())
        if (auto* picture = task->ItemPanelGameObject()) PutAway(picture->Object());  // until the panel takes it
}

void UniversalHOStageClassic::StartStage() {
    _eventTasks.Start();
    PanelShow();
    OnStateUpdate();
    _voiceExtension.StartVoiceWithLipsync(*_hOController);
    _eventTasks.EndWhatWasBrokenOff();
}

void UniversalHOStageClassic::Close() {
    _panel.Leave();
    _voiceExtension.StopVoiceWithLipsync();
}

bool UniversalHOStageClassic::IsWin() const { return _eventTasks.AreAllFullyCompleted(); }

bool UniversalHOStageClassic::CanGoOn() const {
    return IsWin() || std::ranges::any_of(_eventTasks.Wanted(), [](const auto& event) {
               return !event->IsCompleted() &&
                      std::ranges::all_of(event->GetRemainingHintGameObjectsForChecking(),
                                          [](const auto& thing) { return !thing || thing->IsActive(); });
           });
}

void UniversalHOStageClassic::WinStage(Callback functionEnd) {
    _voiceExtension.StopVoiceWithLipsync();
    _eventTasks.LockAll();
    functionEnd();
}

// ---- what the player has done

bool UniversalHOStageClassic::IsPlayed() const { return _hOController->GetCurrentStage() == this; }

void UniversalHOStageClassic::OnEventDone() {
    OnEventComplete();
    _hOController->SaveCurrentStage();
}

void UniversalHOStageClassic::OnEventShown() { OnStateUpdate(); }

void UniversalHOStageClassic::OnStateUpdate() {
    PanelCountersUpdate();
    UpdateLockedTaskIndication();
}

void UniversalHOStageClassic::CheckWin() { _hOController->CheckIsCurrentStageWin(); }

int UniversalHOStageClassic::GetTotalValueForCounter() const {
    int total = 0;
    for (const auto& task : _eventTasks.All())
        total += _counterMode == HOStageCounterMode::TASK ? 1 : static_cast<int>(task->RequiredEvents().size());
    return total;
}

int UniversalHOStageClassic::GetCurrentValueForCounter() const {
    int done = 0;
    for (const auto& task : _eventTasks.All())
        done += _counterMode == HOStageCounterMode::TASK ? task->IsCompleted() : task->CountDone();
    return done;
}

// ---- what can be done now

// Only what the panel shows, and lies where the player looks.
void UniversalHOStageClassic::UpdateInputs() {
    if (!IsList() || !IsPlayed()) return;
    const std::vector<std::string> shown = _panel->GetAvailableTaskList();
    for (const auto& task : _eventTasks.All()) {
        if (task->IsCompleted()) continue;
        const bool isWithoutPicture = IsListOfPictures() && !task->ItemPanelGameObject();
        const bool isShown = isWithoutPicture || std::find(shown.begin(), shown.end(), task->TaskName()) != shown.end();
        for (const auto& event : task->RequiredEvents()) {
            if (isShown)
                event->Unlock(static_cast<IEventTasksOwner*>(this));
            else
                event->Lock(static_cast<IEventTasksOwner*>(this));
        }
    }
}

void UniversalHOStageClassic::UpdateLockedTaskIndication() {
    UpdateInputs();
    _eventTasks.HideWhatIsElsewhere(*_hOController, _pageComponent.Get());
    PanelLocksUpdate();
}

// What a done task could do without may still hold the place of another one on the panel.
UniversalHOHintAction UniversalHOStageClassic::GetHintAction() {
    EventTasks::Events events = _eventTasks.Wanted();
    const auto isOpen = [](const auto& event) { return event->IsAvailableForHint(); };
    if (std::ranges::none_of(events, isOpen)) events = _eventTasks.AllEvents();
    return HintAtEvents(events, *_hOController, _pageComponent.Get(), _isHintRandom);
}

// ---- the panel. In a close-up it is the small one, whichever is asked for.

bool UniversalHOStageClassic::IsList() const {
    return _panelMode != PanelMode::BigTextInPanel && _panelMode != PanelMode::BigTextInMiniPanel &&
           _panelMode != PanelMode::WithoutPanel;
}

bool UniversalHOStageClassic::IsListOfPictures() const {
    return _panelMode == PanelMode::ItemPanel || _panelMode == PanelMode::MiniItemPanel;
}

void UniversalHOStageClassic::PanelShow() {
    const TaskIndicators indicators{_isTaskCountIndicatorsVisibleInPanel,
                                    _isTaskCountIndicatorsAlwaysVisibleForMultiTasks,
                                    _isTaskLockIndicatorsVisibleInPanel};
    if (_panelMode == PanelMode::WithoutPanel) {
        if (_hOController->IsWholeScene()) _panel.KeepAway();
    } else if (IsListOfPictures()) {
        std::vector<ItemPanelElementInfo> pictures;
        for (const auto& task : _eventTasks.All())
            if (const auto* picture = task->ItemPanelGameObject())
                pictures.push_back(picture->Info(task->TaskName(), static_cast<int>(task->RequiredEvents().size())));
        _panel.Show(StagePanel::Kind::Pictures, _miniPanelParameters);
        _panel.SetCellsInView(_miniItemPanelCellsCount);
        _panel.LoadPictures(pictures, _itemPanelParameters, indicators);
    } else {
        _panel.Show(StagePanel::Kind::Words, _miniPanelParameters);
        if (!IsList()) return;
        _panel.LoadNames(_eventTasks.InPanel("", TextKey() + "_"), indicators);
    }
}

void UniversalHOStageClassic::PanelCountersUpdate() {
    if (!IsList()) return;
    _eventTasks.UpdateCounts(_panel);
    HOManager::UpdateCells();
}

void UniversalHOStageClassic::PanelLocksUpdate() {
    if (_panelMode == PanelMode::WithoutPanel) return;
    if (IsList())
        _eventTasks.UpdateLocks(_panel);
    else
        _panel.ShowText(GetBigText());
}

// Its words between <task> and </task> say how the task stands.
std::string UniversalHOStageClassic::GetBigText() const {
    std::string text =
        LocalizationController::GetLocalizedString(_isTasksInVoiceovers ? "Voiceovers" : "level_ho_tasks", TextKey());
    int completed = 0, events = 0, eventsDone = 0;
    for (const auto& task : _eventTasks.All()) {
        const int left = task->GetUnshownCompletedEffectsRequiredEventsCount();
        const bool isCounted = _isTaskCountIndicatorsVisibleInPanel && task->RequiredEvents().size() >= 2 &&
                               (left >= 2 || (left == 1 && _isTaskCountIndicatorsAlwaysVisibleForMultiTasks));
        const bool isLocked = task->Lock() != TaskLock::None && _isTaskLockIndicatorsVisibleInPanel;
        const std::string count = isCounted ? " (x" + std::to_string(left) + ")" : "";
        const std::string state = left == 0 ? "complete" : isLocked ? "lock" : "active";
        boost::replace_all(text, "<" + task->TaskName() + ">", "<type=" + state + ">");
        boost::replace_all(text, "</" + task->TaskName() + ">", count + "</type>");
        completed += task->IsCompleted();
        events += static_cast<int>(task->RequiredEvents().size());
        eventsDone += task->CountDone();
    }
    const int tasks = static_cast<int>(_eventTasks.All().size());
    const int numbers[] = {tasks, completed, tasks - completed, events, eventsDone, events - eventsDone};
    for (int i = 0; i < 6; ++i)
        boost::replace_all(text, "<count" + std::to_string(i + 1) + ">", std::to_string(numbers[i]));
    return text;
}

REGISTER_COMPONENT(UniversalHOStageClassic);
