#include "minigames/sparks/sparks.h"

#include "engine/base/clock.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "kits/pictures.h"

namespace {

CanvasGroup* GroupOf(const Component& stage) { return &CanvasGroup::Of(stage.Object()); }

}  // namespace

// ---- a circle stage

void MgArdentfightCircleStage::SetState(int state, float duration) {
    _currentState = state;
    for (int i = 0; i < MarksCount(); ++i) FadeLight(_scales[i], i < state, duration);
}

Routine MgArdentfightCircleStage::SendCircles() {
    StopCircles();
    _hasBadOnePassed = false;
    while (!IsCompleted() && !_hasBadOnePassed) {
        SendCircle(CustomRandom(), Object(), _flightTime);
        const double next = Clock::Get().Now() + _spawnDelay;
        co_await Until([this, next] { return _hasBadOnePassed || Clock::Get().Now() >= next; });
    }
    StopCircles();
}

int MgArdentfightCircleStage::CustomRandom() const {
    const bool isGood = Random::Get().Range(0, 100) <= _goodCirclesPercent;
    return isGood ? Random::Get().Range(0, _goodCirclesCount)
                  : Random::Get().Range(_goodCirclesCount, static_cast<int>(_setCircles.size()));
}

void MgArdentfightCircleStage::CirclePassed(bool isGood) {
    if (isGood)
        SetState(std::min(_currentState + 1, MarksCount()), 0.4f);
    else
        _hasBadOnePassed = true;
    OnCirclePassed(isGood);
}

// ---- the state

void MgArdentfightStage::Init() {
    for (const auto& stage : _circleStages)
        stage->OnCirclePassed.Add(this, &MgArdentfightStage::OnCircleStageCirclePassed);
}

// Who loses keeps the circle stages that are won, unless the whole game begins anew.
MgArdentfightState MgArdentfightStage::GetDefaultState() {
    return {.OurHP = _ourMaxHp, .CurrentCircleStage = CheckWin() ? 0 : _state.CurrentCircleStage};
}

bool MgArdentfightStage::IsValid(const State& state) const {
    return state.CurrentCircleStage >= 0 && state.CurrentCircleStage <= Count() && state.CurrentStageState >= 0;
}

void MgArdentfightStage::UpdateState(const State& state) {
    FillTo(_ourScale, state.OurHP / _ourMaxHp, 0);
    ShowEnemy(state.CurrentCircleStage, 0);
    ShowWins(state.CurrentCircleStage);
    for (int i = 0; i < Count(); ++i) {
        GroupOf(*_circleStages[i])->SetAlpha(i == Shown() ? 1 : 0);
        _circleStages[i]->Object().SetActive(i == Shown());
    }
    MgArdentfightCircleStage& shown = *_circleStages[Shown()];
    shown.SetState(CheckWin() ? shown.MarksCount() : state.CurrentStageState, 0);
}

void MgArdentfightStage::ShowWins(int stagesWon) {
    const int wins = static_cast<int>(_onCircleStageWin.size());
    for (int i = wins - 1; i >= stagesWon; --i) _onCircleStageWin[i].actionSteps.Undo();
    for (int i = 0; i < std::min(wins, stagesWon); ++i) _onCircleStageWin[i].actionSteps.Show();
}

Tween MgArdentfightStage::ShowEnemy(int stagesWon, float seconds) {
    const float left = static_cast<float>(Count() - stagesWon) / static_cast<float>(Count());
    return FillTo(_enemyScale, left, seconds);
}

void MgArdentfightStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (!isVisible) _circleStages[Shown()]->StopCircles();
    StageShell::SetVisibleForReset(isVisible, std::move(onComplete));
}

// ---- the duel

Routine MgArdentfightStage::Run() {
    while (!CheckWin()) {
        MgArdentfightCircleStage& stage = *_circleStages[_state.CurrentCircleStage];
        co_await stage.SendCircles();
        if (stage.IsCompleted())
            co_await GoToNextCircleStage();
        else
            co_await EnemyHitsUs();
        if (IsLost()) {
            OnStageFailed();
            co_return;
        }
    }
    OnStageCompleted();
}

void MgArdentfightStage::OnCircleStageCirclePassed(bool isGood) {
    if (!isGood) return;
    ++_state.CurrentStageState;
    RaiseStateUpdateEvent();
}

Routine MgArdentfightStage::EnemyHitsUs() {
    if (!_onBadCircleClick.empty()) {
        const int strike = Random::Get().Range(0, static_cast<int>(_onBadCircleClick.size()));
        co_await RunSteps(_onBadCircleClick[strike].actionSteps);
    }
    const InputLock::Token lock = InputLock::Get().Take(this);
    --_state.OurHP;
    co_await FillTo(_ourScale, _state.OurHP / _ourMaxHp, _fadeTime);
}

Routine MgArdentfightStage::GoToNextCircleStage() {
    const int won = _state.CurrentCircleStage;
    ShowEnemy(won + 1, _fadeTime);
    co_await RunSteps(_onCircleStageWin[won].actionSteps);
    ++_state.CurrentCircleStage;
    _state.CurrentStageState = 0;
    RaiseStateUpdateEvent();
    if (CheckWin()) co_return;

    const InputLock::Token lock = InputLock::Get().Take(this);
    co_await Tween::Fade(GroupOf(*_circleStages[won]), 0, _fadeTime);
    _circleStages[won]->Object().SetActive(false);
    MgArdentfightCircleStage& next = *_circleStages[won + 1];
    next.SetState(0, 0);
    next.Object().SetActive(true);
    co_await Tween::Fade(GroupOf(next), 1, _fadeTime);
}

Routine MgArdentfightStage::Skip(bool) {
    co_await NextFrame();
    _circleStages[Shown()]->StopCircles();
    co_await ShowEnemy(Count(), _fadeTime);
    co_await Tween::Fade(Board(), 0, _fadeTime).TiedTo(Object());
    _state.CurrentCircleStage = Count();
    _state.CurrentStageState = 0;
    RaiseStateUpdateEvent();
    ShowWins(Count());
    OnStageCompleted();
}

REGISTER_COMPONENT(MgArdentfightCircle);
REGISTER_COMPONENT(MgArdentfightCircleStage);
REGISTER_COMPONENT(MgArdentfightStage);
