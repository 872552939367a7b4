#include "hidden_objects/framework/staged_ho_controller.h"

#include "engine/base/report.h"
#include "engine/objects/attempt.h"
#include "hidden_objects/framework/ho_manager.h"

HOStageBase* StagedHOController::CurrentStage() const {
    const bool isOne = _currentStage >= 0 && _currentStage < static_cast<int>(AllStages().size());
    return isOne ? AllStages()[_currentStage].get() : nullptr;
}

// ---- the beginning

void StagedHOController::InitStages(Stages& stages) {
    if (std::erase(stages, nullptr) > 0) Report::Error(Object().Path() + " lists stages that aren't there");
    for (const auto& stage : AllStages()) stage->Init(*this);
    std::vector<std::string> events;
    for (const bool isAddedLater : {false, true})
        for (const auto& stage : AllStages()) {
            if (stage->IsAddedLater() != isAddedLater) continue;
            const auto ids = stage->GetIDListForSaveInBit();
            events.insert(events.end(), ids.begin(), ids.end());
        }
    _events.Number(events);
    if (IsSaving()) _events.Load(_hOName);
}

void StagedHOController::ShowWhatWasDone() {
    for (const auto& stage : AllStages()) stage->CompletePreviousTasks(false);
}

void StagedHOController::PlayFirstOpenStage() {
    ++_round;
    _disappearObjectCount = 0;
    _isLeavingStage = false;
    for (_currentStage = 0; HOStageBase* stage = CurrentStage(); ++_currentStage) {
        if (!stage->IsWin()) {
            stage->LoadStage();
            stage->CompletePreviousTasks(true);
            return UpdateLockedTaskIndication();
        }
        stage->CompletePreviousTasks(false);
    }
    HOManager::Win();  // everything was done, but the player never saw the end
}

void StagedHOController::StopPlaying() {
    ++_round;
    _inputLock.Release();
}

// ---- finds

// A stage may store its last move before it reports it, so a won one still takes finds, until it is left.
void StagedHOController::TaskFound(SceneObject* spriteName) {
    HOStageBase* stage = CurrentStage();
    if (!stage || _isLeavingStage) return;
    ++_disappearObjectCount;
    const auto then = WhilePlayed(&StagedHOController::HasDisappeared);
    if (!Attempt(this, "taking up a find", [&] { stage->TaskFound(spriteName, then); })) return then();
    const bool isStillPlayed = stage == CurrentStage() && !_isLeavingStage;
    if (isStillPlayed && _disappearObjectCount != 0 && stage->IsWin()) _inputLock = InputLock::Get().Take(this);
}

void StagedHOController::HasDisappeared() {
    if (--_disappearObjectCount > 0 || !CurrentStage()->IsWin()) return;
    _isLeavingStage = true;
    if (AllStages().back()->IsWin()) PreWin();
    _inputLock.Release();
    GoToNextStage();
}

void StagedHOController::GoToNextStage() { CurrentStage()->WinStage(WhilePlayed(&StagedHOController::LoadNextStage)); }

// Only after an update can a later stage have been won before.
void StagedHOController::LoadNextStage() {
    do ++_currentStage;
    while (CurrentStage() && CurrentStage()->IsWin());
    _isLeavingStage = false;
    if (HOStageBase* stage = CurrentStage())
        stage->LoadStage();
    else
        HOManager::Win();
}

HOStageBase::Callback StagedHOController::WhilePlayed(void (StagedHOController::*next)()) {
    return [self = Ref<StagedHOController>(this), round = _round, next] {
        if (self && self->_round == round) (self.Get()->*next)();
    };
}

// ---- what concerns the stage that is played

void StagedHOController::MarkExecute(const std::string& markName) {
    if (HOStageBase* stage = CurrentStage()) stage->MarkExecute(markName);
}

void StagedHOController::UpdateInputs() {
    if (HOStageBase* stage = CurrentStage()) stage->UpdateInputs();
}

void StagedHOController::UpdateLockedTaskIndication() {
    if (HOStageBase* stage = CurrentStage()) stage->UpdateLockedTaskIndication();
}

HOHint StagedHOController::GetHintInfo() {
    HOStageBase* stage = CurrentStage();
    return stage && !stage->IsWin() ? stage->GetHintInfo() : HOHint();
}

void StagedHOController::SetEvents(const std::map<std::string, bool>& events) {
    for (const auto& [name, isDone] : events) _events.Set(name, isDone);
    if (IsSaving()) _events.Store(_hOName);
}
