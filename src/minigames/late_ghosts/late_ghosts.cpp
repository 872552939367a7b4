#include "minigames/late_ghosts/late_ghosts.h"

#include "engine/animation/skeleton_animator.h"
#include "engine/base/clock.h"
#include "engine/reflection/register.h"
#include "kits/sounds.h"

// ---- the state

void MgFightWithGhostsStage::Init() {
    _shootingController->Init();
    _gameController->OnBallHit.Add(this, &MgFightWithGhostsStage::CheckBallHit);
    _gameController->OnMeeting.Add(this, &MgFightWithGhostsStage::BlowOutCandle);
    _gameController->OnPathEnd.Add(this, &MgFightWithGhostsStage::OnPathEnd);
}

bool MgFightWithGhostsStage::IsValid(const State& state) const {
    return state.CurrentTurn >= 0 && state.CurrentTurn <= static_cast<int>(_turns.size());
}

void MgFightWithGhostsStage::UpdateState(const State& state) {
    _gameController->Clear();
    _dangerScreen->SetAlpha(0);
    _shots = 0;
    _health = CheckWin() ? 0 : static_cast<int>(Now().Flames.size());
    ShowPath(0);
    ShowFlames();
    for (int i = 0; i < static_cast<int>(_turns.size()); ++i)
        _turns[i].Ghost->Play(i < state.CurrentTurn ? "sleeps" : "waits", true);
}

void MgFightWithGhostsStage::ShowPath(float seconds) {
    for (int i = 0; i < static_cast<int>(_turns.size()); ++i)
        Tween::Fade(_turns[i].Path, i == _state.CurrentTurn ? 1 : 0, seconds);
}

void MgFightWithGhostsStage::ShowFlames() {
    for (int i = 0; i < static_cast<int>(_turns.size()); ++i) {
        const int burning = i < _state.CurrentTurn ? 0 : i > _state.CurrentTurn ? 99 : _health;
        for (int k = 0; k < static_cast<int>(_turns[i].Flames.size()); ++k) _turns[i].Flames[k]->SetActive(k < burning);
    }
    for (int i = 0; i < static_cast<int>(_shotMarks.size()); ++i)
        _shotMarks[i]->SetActive(i < _maxPlayerShotCount - _shots);
}

// A ghost that sleeps isn't woken again.
void MgFightWithGhostsStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible) {
        _state.CurrentTurn = _turnBeforeReset;
        RaiseStateUpdateEvent();
        UpdateState(_state);
    } else {
        _turnBeforeReset = _state.CurrentTurn;
    }
    StageShell::SetVisibleForReset(isVisible, std::move(onComplete));
}

// ---- play

Routine MgFightWithGhostsStage::Run() {
    while (!CheckWin()) {
        co_await PlayTurn();
        if (_health == 0)
            co_await PutToSleep();
        else
            co_await BeginAnew();
    }
    CompleteIfWon();
}

Routine MgFightWithGhostsStage::PlayTurn() {
    _shots = 0;
    _health = static_cast<int>(Now().Flames.size());
    _isPathEnded = false;
    _fright = 0;
    ShowFlames();
    _gameController->StartPath(_state.CurrentTurn);
    const auto hasShots = [this] { return _shots < _maxPlayerShotCount; };
    while (_health > 0 && !_isPathEnded && (hasShots() || _gameController->IsClosingGap())) {  // which may burst more
        co_await NextFrame();
        const float seconds = Clock::Get().Delta();
        _fright = std::max(0.0f, _fright - seconds);
        _gameController->Step(seconds, _fright == 0 && hasShots());
    }
}

void MgFightWithGhostsStage::CheckBallHit(bool isCorrectHit) {
    ++_shots;
    isCorrectHit ? BlowOutCandle() : Attack();
    ShowFlames();
}

void MgFightWithGhostsStage::BlowOutCandle() {
    _health = std::max(0, _health - 1);
    PlayIfSet(_hitSound);
    ShowFlames();
}

void MgFightWithGhostsStage::OnPathEnd() { _isPathEnded = true; }

void MgFightWithGhostsStage::Attack() {
    _fright = 0.8f;
    PlayIfSet(_attackSound);
    Now().Ghost->Play("boo", false);
    Now().Ghost->Queue("waits", true);
    Sequence()
        .Append(Tween::Fade(_dangerScreen, 0.5f, 0.15f))
        .Append(Tween::Fade(_dangerScreen, 0, 0.5f))
        .TiedTo(Object());
}

Routine MgFightWithGhostsStage::BeginAnew() {
    if (_isPathEnded) Attack();
    co_await Seconds(0.9f);
    _gameController->Clear();
    co_await Seconds(0.3f);
}

Routine MgFightWithGhostsStage::PutToSleep() {
    PlayIfSet(_ghostDissapearSound);
    Now().Ghost->Play("falls_asleep", false);
    Now().Ghost->Queue("sleeps", true);
    ++_state.CurrentTurn;
    RaiseStateUpdateEvent();
    co_await Seconds(1.2f);
    _gameController->Clear();
    ShowPath(0.5f);
    co_await Seconds(0.6f);
}

REGISTER_COMPONENT(MgFightWithGhostsStage);
