#include "minigames/lantern/lantern.h"

#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

// ---- the stage

void MgHostageReleaseManager::UpdateState(const State&) {
    Tween::Fade(LookOfMark(ObjectWith(*_passIndicator)), 1, 0);
    Fill(0);
    ShowSettled();
}

Tween MgHostageReleaseManager::Fill(float seconds) {
    const float share = static_cast<float>(_state.TotalPassed) / Needed;
    return FillTo(_passIndicator, share, seconds);
}

void MgHostageReleaseManager::ShowSettled() {
    for (int i = 0; i < static_cast<int>(_settled.size()); ++i) _settled[i]->SetActive(i < _state.TotalPassed);
}

void MgHostageReleaseManager::PiecePassed(bool correct) {
    if (CheckWin()) return;
    if (!correct && _state.TotalPassed > 0) RunSteps(_onLoss);
    _state.TotalPassed = std::max(0, _state.TotalPassed + (correct ? 1 : -1));
    Fill(0.8f);
    ShowSettled();
    PlayIfSet(correct ? _goodSound : _badSound);
    RaiseStateUpdateEvent();
    if (IsActiveStage()) CompleteIfWon();
}

Routine MgHostageReleaseManager::Run() {
    OnBegan();
    co_return;
}

// Only the light goes out. Circles keep coming, and count.
void MgHostageReleaseManager::SetVisibleForReset(bool isVisible, Callback onComplete) {
    CanvasGroup& indicator = LookOfMark(ObjectWith(*_passIndicator));
    if (isVisible) indicator.SetAlpha(0);
    Tween::Fade(indicator, isVisible ? 1 : 0, 0.8f).TiedTo(Object()).OnComplete(std::move(onComplete));
}

Routine MgHostageReleaseManager::Skip(bool) {
    _state.TotalPassed = Needed;
    RaiseStateUpdateEvent();
    ShowSettled();
    co_await Fill(1);
    OnStageCompleted();
}

// ---- what comes flying

void HostageCircleManager::OnCreated() {
    CircleSpawner::OnCreated();
    _hostageReleaseManager->OnBegan.Add(this, &HostageCircleManager::Begin);
}

void HostageCircleManager::Begin() {
    if (_sending.IsRunning()) return;
    Object().SetActive(true);
    _currentCircles.Clear();
    _sending = StartRoutine(SendCircles());
}

Routine HostageCircleManager::SendCircles() {
    while (!_hostageReleaseManager->CheckWin()) {
        co_await Seconds(_spawnDelay);
        SendCircle(Random::Get().Range(0, static_cast<int>(_setCircles.size())), *_innerCircle, _flightTime);
    }
    Object().SetActive(false);
}

REGISTER_COMPONENT(HostageCircle);
REGISTER_COMPONENT(HostageCircleManager);
REGISTER_COMPONENT(MgHostageReleaseManager);
