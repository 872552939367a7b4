#include "minigames/codewheels/codewheels.h"

#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "kits/places.h"

// ---- a wheel

void Scroller::Init() {
    _upButton->OnClick.Add(this, &Scroller::PressUp);
    _downButton->OnClick.Add(this, &Scroller::PressDown);
}

void Scroller::SetValue(int index) {
    _strip->SetLocalPosition({});
    for (int i = 0; i < 3; ++i) _holders[i]->SetSprite(_images[(index + i - 1 + Count()) % Count()]);
}

Routine Scroller::Scroll(int steps) {
    const float step = _holders[0]->Object().LocalPosition().y - _holders[1]->Object().LocalPosition().y;
    co_await Tween::MoveLocalY(_strip, step * static_cast<float>(steps), SCROLL_TIME).TiedTo(_strip);
}

// ---- the stage

void MgTrapsController::Init() {
    for (const auto& wheel : _scrollers) {
        wheel->Init();
        wheel->OnPress.Add(this, &MgTrapsController::OnPress);
    }
}

std::vector<int> MgTrapsController::All(int (Scroller::*value)() const) const {
    std::vector<int> values;
    for (const auto& wheel : _scrollers) values.push_back((wheel.Get()->*value)());
    return values;
}

void MgTrapsController::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _scrollers.size(); ++i) {
        _state.Values[i] = _scrollers[i]->NormalizeValue(state.Values[i]);
        _scrollers[i]->SetValue(_state.Values[i]);
    }
}

void MgTrapsController::OnPress(Scroller& wheel, int steps) { Press(IndexOf(_scrollers, &wheel), steps); }

Routine MgTrapsController::ShowTurn(int dial, int steps) {
    co_await _scrollers[dial]->Scroll(steps);
    _scrollers[dial]->SetValue(StepOver(dial, _state.Values[dial], steps));
}

// All wheels roll at once.
Routine MgTrapsController::Skip(bool) {
    std::vector<RoutineHandle> wheels;
    for (int i = 0; i < static_cast<int>(_scrollers.size()); ++i)
        wheels.push_back(StartRoutine(RollTo(i, Targets()[i])));
    for (const RoutineHandle& wheel : wheels) co_await wheel;
    CompleteIfWon();
}

Routine MgTrapsController::RollTo(int dial, int target) {
    const int step = std::abs(_state.Values[dial] - target) < Count(dial) / 2 ? 1 : -1;
    while (_state.Values[dial] != target) co_await Turn(dial, step);
}

REGISTER_COMPONENT(Scroller);
REGISTER_COMPONENT(MgTrapsController);
