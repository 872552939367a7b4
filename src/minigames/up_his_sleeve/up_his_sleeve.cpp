#include "minigames/up_his_sleeve/up_his_sleeve.h"

#include "engine/reflection/register.h"

void MmgGameWithGhostsStage::UpdateState(const State& state) {
    _table->ShowTable(IsFinalStage());
    if (CheckWin()) _table->PullOut(0);
    _stageIndicator->Show(state.lastPassedStage);
    _isRevealed = false;
}

void MmgGameWithGhostsStage::PassStages(int passed) {
    _state.lastPassedStage = passed;
    RaiseStateUpdateEvent();
    _stageIndicator->Show(_state.lastPassedStage);
}

// Whoever comes back sees first which card to follow.
Routine MmgGameWithGhostsStage::Ask() {
    if (!_isRevealed) co_await _table->Reveal();
    _isRevealed = true;
    if (IsFinalStage()) _table->ShowFinalCard();
    co_await _table->SwapCards(_state.lastPassedStage);
}

Routine MmgGameWithGhostsStage::Reply(int card) {
    bool isCorrect = false;
    if (card == MmgGameWithGhostsManager::FinalCard) {
        co_await _table->FindOut();
        isCorrect = true;
    } else if (IsFinalStage()) {
        co_await _table->Cheat(card);
    } else {
        co_await _table->Choose(card, isCorrect);
    }
    if (isCorrect) PassStages(_state.lastPassedStage + 1);
}

// He is made to show it.
Routine MmgGameWithGhostsStage::Skip(bool) {
    PassStages(MaxStages);
    co_await _table->PullOut(1);
    CompleteIfWon();
}

REGISTER_COMPONENT(MmgGameWithGhostStageIndicator);
REGISTER_COMPONENT(MmgGameWithGhostsStage);
