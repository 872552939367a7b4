#include "minigames/weather_frogs/weather_frogs.h"

#include "engine/reflection/register.h"

#include <algorithm>
#include <utility>

namespace MG::MgDemining {

// ---- a listener

bool Listener::UpdateValues(int sum, float seconds) {
    _rising.Kill();
    const float height = _step * static_cast<float>(sum - _targetValue);
    if (seconds > 0)
        _rising = Tween::MoveLocalY(_float, height, seconds).Ease(Ease::BackOut).TiedTo(Object());
    else
        _float->SetLocalPosition({_float->LocalPosition().x, height, _float->LocalPosition().z});
    if (_right) _right->SetActive(sum == _targetValue);
    const bool wasCorrect = std::exchange(_isCorrect, sum == _targetValue);
    return wasCorrect != _isCorrect;
}

// ---- the state

void MgDemining::Init() {
    for (const auto& listener : _listeners)
        for (const auto& holder : listener->Holders())
            if (IndexOf(_holders, holder.Get()) == -1) _holders.push_back(holder);
    Base::Init();
}

bool MgDemining::IsValid(const State& state) const {
    return std::ranges::is_permutation(state.StageMap, _startPosition);
}

void MgDemining::UpdateState(const State& state) {
    _lifted = 0;
    Base::UpdateState(state);
    Check(0);
}

int MgDemining::GetSumm(const Listener& listener) const {
    int sum = 0;
    for (const auto& holder : listener.Holders()) {
        const int value = _state.StageMap[IndexOf(_holders, holder.Get())];
        if (value != _lifted) sum += value;
    }
    return sum;
}

bool MgDemining::CheckWin() {
    return std::ranges::all_of(_listeners,
                               [this](const auto& listener) { return GetSumm(*listener) == listener->TargetValue(); });
}

// Several may change at once; each sound comes once all the same.
void MgDemining::Check(float seconds) {
    bool isOneRight = false, isOneWrong = false;
    for (const auto& listener : _listeners)
        if (listener->UpdateValues(GetSumm(*listener), seconds))
            (listener->IsCorrectValue() ? isOneRight : isOneWrong) = true;
    if (seconds > 0 && isOneRight) PlayIfSet(_onEnableListener);
    if (seconds > 0 && isOneWrong) PlayIfSet(_onDisableListener);
}

// ---- play

void MgDemining::OnTaken(Piece& piece) {
    piece.PlayStart();
    _lifted = piece.Value();
    Check(RISE_TIME);
}

void MgDemining::OnDropped(Piece& piece) {
    piece.PlayDrop();
    _lifted = 0;
}

Routine MgDemining::Settle(Piece& piece, int slot) {
    co_await Fly(piece, slot, FLIGHT_TIME);
    Check(RISE_TIME);
    if (CheckWin()) co_await Seconds(RISE_TIME * 2);
}

}  // namespace MG::MgDemining

REGISTER_COMPONENT(MG::MgDemining::Piece);
REGISTER_COMPONENT(MG::MgDemining::Holder);
REGISTER_COMPONENT(MG::MgDemining::Listener);
REGISTER_COMPONENT(MG::MgDemining::MgDemining);
