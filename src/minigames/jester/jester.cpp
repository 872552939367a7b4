#include "minigames/jester/jester.h"

#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/presses.h"

// ---- the state

void MgFightWithJesterStage::Init() {
    _presses = TellNumbers(_clickItems, &PointerEventsHandler::OnMouseClick, [this](int item) { Answer(item); });
}

MgFightWithJesterState MgFightWithJesterStage::GetDefaultState() {
    return {.CurrentPlayerHealth = Full(), .CurrentEnemyHealth = Full()};
}

bool MgFightWithJesterStage::IsValid(const State& state) const {
    const auto isHealth = [this](int health) { return health >= 0 && health <= Full(); };
    return state.CurrentSequenceElementIndex >= 0 && isHealth(state.CurrentPlayerHealth) &&
           isHealth(state.CurrentEnemyHealth);
}

void MgFightWithJesterStage::UpdateState(const State&) {
    SetupCurrentSequenceElement();
    ShowHealth();
}

void MgFightWithJesterStage::ShowHealth() {
    const auto share = [this](int health) { return static_cast<float>(health) / static_cast<float>(Full()); };
    FillTo(_playerProgressBar, share(_state.CurrentPlayerHealth), 0);
    FillTo(_enemyProgressBar, share(_state.CurrentEnemyHealth), 0);
}

// After the last picture the first one comes again.
void MgFightWithJesterStage::SetupCurrentSequenceElement() {
    if (_state.CurrentSequenceElementIndex >= Full()) {
        _state.CurrentSequenceElementIndex = 0;
        RaiseStateUpdateEvent();
    }
    const ClickGroup& round = _clickSequence[_state.CurrentSequenceElementIndex];
    int wrong = 0;
    for (int i = 0; i < static_cast<int>(_clickItems.size()); ++i)
        _clickItems[i]->GetImage().SetSprite(i == round._correctItemId ? round._task : round._wrongItems[wrong++]);
    ShowIfSet(ObjectWith(*_task), {}, true);  // it may have waited for this
    _task->SetSprite(round._task);
}

// ---- play

Routine MgFightWithJesterStage::Ask() {
    SetupCurrentSequenceElement();
    co_return;
}

// The last light goes out without further ado.
Routine MgFightWithJesterStage::Reply(int answer) {
    const ClickGroup& round = _clickSequence[_state.CurrentSequenceElementIndex++];
    const bool isRight = answer == round._correctItemId;
    --(isRight ? _state.CurrentEnemyHealth : _state.CurrentPlayerHealth);
    RaiseStateUpdateEvent();
    ShowHealth();
    if (!CheckWin()) co_await RunSteps(isRight ? round._correctSteps : round._wrongSteps);
}

Routine MgFightWithJesterStage::Skip(bool) {
    _state.CurrentEnemyHealth = 0;
    ShowHealth();
    RaiseStateUpdateEvent();
    OnStageCompleted();
    co_await NextFrame();
}

REGISTER_COMPONENT(MgFightWithJesterClickItem);
REGISTER_COMPONENT(MgFightWithJesterStage);
