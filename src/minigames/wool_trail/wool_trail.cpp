#include "minigames/wool_trail/wool_trail.h"

#include "core/helpers.h"
#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/places.h"

namespace MG::Fight {

namespace {
constexpr float FadeSeconds = 0.2f;
}

void PointController::SetPassed(bool isPassed, float time) {
    FadeLight(_passedImage, isPassed, time).TiedTo(Object());
    TakePresses(Object(), !isPassed);
}

// ---- the state

void MmgFightStage::Init() {
    for (const auto& point : _allPoints) point->SetPassed(false, 0);  // other threads' nails stay so
}

bool MmgFightStage::IsValid(const State& state) const { return state.NextPointId >= 0 && state.NextPointId <= Count(); }

void MmgFightStage::Show(const State& state, float time) {
    for (int turn = 0; turn < Count(); ++turn) {
        const int point = PointAt(turn);
        _pointsInOrderToClick[point]->SetPassed(turn < state.NextPointId, time);
        if (turn == 0) continue;
        const int stroke = std::min(point, PointAt(turn - 1));
        FadeLight(_strokesInOrderToAppear[stroke], turn < state.NextPointId, time).TiedTo(Object());
    }
}

// ---- play

// Other threads' nails lie far enough from each thread to be led past.
Routine MmgFightStage::Run() {
    constexpr float Reach = 24;
    for (;;) {
        co_await NextFrame();  // the press that has ended the thread before isn't meant for this one
        _finger.Follow(_allPoints, Reach, [this](int point) { OnPointClick(point); });
    }
}

// The thread may be led back over a nail that is done.
bool MmgFightStage::IsPassed(int point) const {
    for (int turn = 0; turn < _state.NextPointId; ++turn)
        if (_allPoints[point] == _pointsInOrderToClick[PointAt(turn)]) return true;
    return false;
}

void MmgFightStage::OnPointClick(int point) {
    if (!IsActiveStage() || CheckWin() || IsPassed(point)) return;
    Helpers::PlayRandomEffectSoundFromArray(_onClickSound);
    const PointController* pressed = _allPoints[point].Get();
    if (_state.NextPointId == 0) _state.IsSymbolReversed = pressed == _pointsInOrderToClick.back().Get();
    if (pressed != _pointsInOrderToClick[PointAt(_state.NextPointId)].Get()) {
        _finger.LetGo();
        OnStageFailed();
        return;
    }
    ++_state.NextPointId;
    RaiseStateUpdateEvent();
    Show(_state, FadeSeconds);
    CompleteIfWon();
}

// ---- reset and skip

void MmgFightStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible)
        StageShell::SetVisibleForReset(true, std::move(onComplete));
    else
        StartRoutine(Lose(std::move(onComplete)));
}

// Whoever leaves before the steps have ended finds the board as it is when he comes back.
Routine MmgFightStage::Lose(Callback onComplete) {
    co_await RunSteps(_onSymbolFail);
    StageShell::SetVisibleForReset(false, std::move(onComplete));
}

Routine MmgFightStage::Skip(bool) {
    co_await NextFrame();
    _state.NextPointId = Count();
    RaiseStateUpdateEvent();
    Show(_state, FadeSeconds);
    co_await Seconds(FadeSeconds);
    CompleteIfWon();
}

REGISTER_COMPONENT(PointController);
REGISTER_COMPONENT(MmgFightStage);

}  // namespace MG::Fight
