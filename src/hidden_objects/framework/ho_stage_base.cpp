#include "hidden_objects/framework/ho_stage_base.h"

#include "core/player_info.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_notes.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "hidden_objects/framework/task_counters.h"
#include "scenes/actions/executor.h"
#include "scenes/zz_controller.h"

void HOStageBase::Init(StagedHOController& controller) { _hOController = controller; }

void HOStageBase::LoadStage() {
    if (!_hOController->IsWholeScene()) return;
    HOPanelTaskCounterManager::InitCounter(_hOController->IsCounterCommonForAllStages()
                                               ? HOPanelTaskCounterMode::ALLSTAGES
                                           : _isTaskCounterVisible ? HOPanelTaskCounterMode::ONESTAGE
                                                                   : HOPanelTaskCounterMode::OFF);
}

void HOStageBase::CompletePreviousTasks(bool) {
    if (IsWin()) Executor::Load(WinActionList, nullptr);
}

namespace {

// A note that is just moving doesn't listen, so it is told until it is closed. No note can hold up a win for long.
Routine CloseNote(Ref<HOBigNoteController> note, std::function<void()> then) {
    constexpr float AtMost = 2;
    const auto isClosed = std::make_shared<bool>(false);
    const double begin = Clock::Get().Now();
    while (note && !*isClosed && Clock::Get().Now() - begin < AtMost) {
        note->CloseNote([isClosed] { *isClosed = true; }, true);
        if (!*isClosed) co_await NextFrame();
    }
    then();
}

}  // namespace

void HOStageBase::WinStage(Callback functionEnd) {
    const Callback runActions = WhileItLives([this, functionEnd] {
        if (WinActionList.empty())
            functionEnd();
        else
            Executor::Execute(WinActionList, _hOController->Object(), functionEnd);
    });
    if (IsDontCloseNotesAndZZOnWin) return runActions();

    const Ref<HOBigNoteController> note =
        HOManager::CurrentOpenedNote ? HOManager::CurrentOpenedNote->BigNote() : nullptr;
    auto* zone = dynamic_cast<ZZController*>(PlayerInfo::Instance ? PlayerInfo::Instance->ActiveZone().Get() : nullptr);
    if (zone && _hOController->IsWholeScene()) zone->CloseZone();
    if (note)
        _hOController->StartRoutine(CloseNote(note, runActions));
    else
        runActions();
}

void HOStageBase::MarkExecute(const std::string&) { Report::Warning("For this HOStage MarkExecute not realized"); }

void HOStageBase::OnTaskComplete() {
    if (!_hOController->IsWholeScene()) return;
    _hOController->CheckFastItemFoundHOAchievements();
    HOPanelTaskCounterManager::UpdateCounter();
}

HOStageBase::Callback HOStageBase::WhileItLives(Callback callback) const {
    return [controller = _hOController, callback = std::move(callback)] {
        if (controller) callback();
    };
}

bool HOStageBase::IsEventDone(const std::string& eventName) const {
    return _hOController->IsEventDone(IdOf(eventName));
}
void HOStageBase::SetEventDone(const std::string& eventName) { _hOController->SetEventDone(IdOf(eventName)); }
void HOStageBase::SetEventUndone(const std::string& eventName) { _hOController->SetEventUndone(IdOf(eventName)); }

void HOStageBase::SetEvents(const std::map<std::string, bool>& events) {
    std::map<std::string, bool> named;
    for (const auto& [name, isDone] : events) named[IdOf(name)] = isDone;
    _hOController->SetEvents(named);
}
