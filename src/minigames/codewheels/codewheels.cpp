#include "minigames/codewheels/codewheels.h"

#include "engine/reflection/register.h"
#include "kits/places.h"

namespace MG::MgTraps {

void MgTrapsController::Init() {
    for (const auto& wheel : _scrollers) {
        wheel->Init();
        wheel->OnPress.Add(this, &MgTrapsController::OnPress);
    }
}

std::vector<int> MgTrapsController::All(int (Scroller::*value)() const) const {
    std::vector<int> values;
    for (const auto& wheel : _scrollers) values.push_back(((*wheel).*value)());
    return values;
}

void MgTrapsController::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _scrollers.size(); ++i) {
        _state.Values[i] = _scrollers[i]->NormalizeValue(state.Values[i]);
        _scrollers[i]->SetValue(_state.Values[i]);
    }
    for (const auto& wheel : _scrollers) wheel->SetInput(!CheckWin());
}

void MgTrapsController::OnPress(Scroller& wheel, int steps) {
    Wish([this, dial = IndexOf(_scrollers, &wheel), steps] { return Turn(dial, steps); });
}

Routine MgTrapsController::ShowTurn(int dial, int steps) {
    co_await _scrollers[dial]->Scroll(steps);
    _scrollers[dial]->SetValue(StepOver(dial, _state.Values[dial], steps));
}

Routine MgTrapsController::Farewell() {
    for (const auto& wheel : _scrollers) wheel->SetInput(false);
    co_return;
}

// All wheels roll at once.
Routine MgTrapsController::Skip(bool) {
    std::vector<RoutineHandle> wheels;
    for (int i = 0; i < static_cast<int>(_scrollers.size()); ++i)
        wheels.push_back(StartRoutine(ScrollTo(i, Targets()[i])));
    for (const RoutineHandle& wheel : wheels) co_await wheel;
    CompleteIfWon();
}

Routine MgTrapsController::ScrollTo(int dial, int target) {
    const int step = std::abs(_state.Values[dial] - target) < Count(dial) / 2 ? 1 : -1;
    while (_state.Values[dial] != target) co_await Turn(dial, step);
}

}  // namespace MG::MgTraps

REGISTER_COMPONENT(MG::MgTraps::MgTrapsController);
