#include "minigames/cat_tune/cat_tune.h"

#include "engine/reflection/register.h"
#include "kits/presses.h"

namespace MG::Entercode {

// ---- the state

void MgEntercodeStage::Init() {
    _presses = TellNumbers(_buttons, &MgEntercodeButton::OnPressed, [this](int button) { Press(*_buttons[button]); });
}

void MgEntercodeStage::UpdateState(const State& state) {
    for (int i = Count() - 1; i >= state.EnteredCodeLength; --i) {
        UndoIfNothingElseDoes(_codeElements[i]);
        _codeElements[i].ResetSteps.Show();
    }
    for (int i = 0; i < state.EnteredCodeLength; ++i) _codeElements[i].EnteredSteps.Show();
}

// ---- play

bool MgEntercodeStage::IsNext(const Component& button) const {
    return static_cast<const MgEntercodeButton&>(button).Value() == _codeElements[_state.EnteredCodeLength].Value;
}

// The next button needn't wait for the steps, only the end does.
Routine MgEntercodeStage::DoNext(const Component& /*button*/) {
    _entering.push_back(RunSteps(_codeElements[_state.EnteredCodeLength].EnteredSteps));
    ++_state.EnteredCodeLength;
    RaiseStateUpdateEvent();
    if (CheckWin()) co_await AllEntered();
}

Routine MgEntercodeStage::Miss(const Component& button) {
    co_await RunSteps(static_cast<const MgEntercodeButton&>(button).OnWrongClickSteps());
    if (_isFailResets) {
        OnStageFailed();
        co_return;
    }
    const int entered = std::exchange(_state, {}).EnteredCodeLength;
    RaiseStateUpdateEvent();
    co_await Clear(entered);
}

Routine MgEntercodeStage::AllEntered() {
    for (const RoutineHandle& steps : std::exchange(_entering, {})) co_await steps;
}

// The last one first.
Routine MgEntercodeStage::Clear(int entered) {
    co_await AllEntered();
    while (entered > 0) {
        UndoIfNothingElseDoes(_codeElements[--entered]);
        co_await RunSteps(_codeElements[entered].ResetSteps);
    }
}

void MgEntercodeStage::UndoIfNothingElseDoes(const CodeElement& element) {
    if (element.ResetSteps.empty()) element.EnteredSteps.Undo();
}

Routine MgEntercodeStage::Skip(bool /*isChained*/) {
    for (int i = _state.EnteredCodeLength; i < Count(); ++i) co_await RunSteps(_codeElements[i].EnteredSteps);
    _state.EnteredCodeLength = Count();
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

}  // namespace MG::Entercode

REGISTER_COMPONENT(MG::Entercode::MgEntercodeButton);
REGISTER_COMPONENT(MG::Entercode::MgEntercodeStage);
