#include "minigames/stop_stop/stop_stop.h"

#include "core/collections.h"
#include "core/own_size.h"
#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/content/instantiate.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/looped_sound.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

#include <cmath>

namespace {

void PlayAnyOf(const AnyOfSounds& sounds) {
    if (!sounds.empty()) PlayIfSet(sounds[Random::Get().Range(0, static_cast<int>(sounds.size()))]);
}

}  // namespace

// ---- the course, made once

void MgOntheboatStage::Init() {
    PlantForest();
    for (const Barrier& barrier : _barriersList) PutAway(barrier.BarrierPrefab);
    for (Barrier& barrier : _barriersList) {
        SceneObject& copy = Instantiate(*barrier.BarrierPrefab, Appear(_barriersRoot).Get());
        copy.SetAsFirstSibling();  // the farther one lies behind
        copy.SetActive(false);
        barrier.GameGameObject = CanvasGroup::Of(copy);
    }
    Appear(_backRootGameObject);
    for (MovableBack& back : _movableBacks) back.StartPos = Appear(back.BackGameObject)->LocalPosition();
    for (const auto& cover : {_blackScreen, _badHealthScreen}) LetPressesThrough(cover);
    if (_blackScreen) _blackScreen->SetAlpha(0);
    ShowIfSet(_wayPlayerMovableIndicator, {}, true);
    _buttonLeft->OnClick.Add(this, &MgOntheboatStage::PressButtonLeft);
    _buttonRight->OnClick.Add(this, &MgOntheboatStage::PressButtonRight);
}

// Beside the lanes, so that it is never in the way.
void MgOntheboatStage::PlantForest() {
    if (_forestPrefabs.empty() || _forestFrequency <= 0) return;
    for (float place = 0; place < _fieldHeight + 20; place += _forestFrequency) {
        const float aside = Random::Get().Range(-1.5f, 1.5f);
        const float lane = aside > 0 ? static_cast<float>(_fieldWidth - 1) + 0.8f + aside : aside - 0.8f;
        _barriersList.push_back({CollectionExtensions::GetRandomElement(_forestPrefabs), place, lane, {}, nullptr});
    }
    std::ranges::stable_sort(_barriersList, {}, &Barrier::PosHeight);
}

// ---- the state

void MgOntheboatStage::UpdateState(const State& state) {
    if (!state.IsOntheboatStageCompleted) UndoSteps();  // the ride begins anew
    _currentPlayerPositionWidth = _wantedWidth = _startPlayerPositionWidth;
    _currentPlayerPositionHeight = state.IsOntheboatStageCompleted ? _fieldHeight : 0;
    _currentPlayerHealth = _startPlayerHealth;
    _uncrashable = 0;
    UpdateHealthIndicators(false);
    UpdateField();
    UpdateButtons();
    WayPointUpdate();
}

void MgOntheboatStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (!isVisible) PlayIfSet(_resetSound);
    ShowButtons(false, false);
    if (!_blackScreen) return StageShell::SetVisibleForReset(isVisible, std::move(onComplete));
    Tween::Fade(_blackScreen, isVisible ? 0 : 1, 0.5f).TiedTo(Object()).OnComplete(std::move(onComplete));
}

void MgOntheboatStage::OnDisabled() {
    StageShell::OnDisabled();
    if (_blackScreen) _blackScreen->SetAlpha(0);
}

void MgOntheboatStage::UpdateHealthIndicators(bool isWithAnim) {
    for (int i = 0; i < static_cast<int>(_healthIndicators.size()); ++i) {
        const float alpha = i < _currentPlayerHealth ? 1 : 0;
        Tween::KillAllOf(ObjectWith(*_healthIndicators[i]).Need<Drawable>());
        if (!isWithAnim || _healthIndicators[i]->GetColor().a == alpha) {
            Tween::Fade(_healthIndicators[i], alpha, 0);
            continue;
        }
        Sequence blink;
        for (const float step : {alpha, 1 - alpha, alpha, 1 - alpha, alpha})
            blink.Append(Tween::Fade(_healthIndicators[i], step, 0.36f));
        blink.TiedTo(Object());
    }
    const float bad = std::clamp(static_cast<float>(3 - _currentPlayerHealth) / 3, 0.0f, 1.0f);
    if (_badHealthScreen) Tween::Fade(_badHealthScreen, bad, isWithAnim ? 0.2f : 0);
}

// ---- on the way

Routine MgOntheboatStage::Run() {
    const LoopedSound sailing(_loopSound);
    UpdateButtons();
    while (!IsStageWin()) {
        co_await NextFrame();
        Advance(Clock::Get().Delta());
        if (_currentPlayerHealth > 0) continue;
        InputLock::Token lock = InputLock::Get().Take(this);
        co_await Seconds(1);
        lock.Release();
        OnStageFailed();
        co_return;
    }
    _state = GetSolvedState();
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

bool MgOntheboatStage::IsStageWin() const {
    return _currentPlayerPositionHeight >= _fieldHeight && !_turning.IsRunning() && !_reeling.IsRunning();
}

void MgOntheboatStage::Advance(float seconds) {
    _currentPlayerPositionHeight += seconds * _moveFrontSpeed;
    const float turn = seconds / _timeForChangeLine;
    _currentPlayerPositionWidth += std::clamp(_wantedWidth - _currentPlayerPositionWidth, -turn, turn);
    _uncrashable = std::max(0.0f, _uncrashable - seconds);
    UpdateField();
    WayPointUpdate();
    if (_uncrashable == 0 && IsCrash()) Crash();
}

void MgOntheboatStage::ChangeLine(float way, const StepList& steps) {
    const float wanted = std::clamp(_wantedWidth + way, 0.0f, static_cast<float>(_fieldWidth - 1));
    if (!IsActiveStage() || wanted == _wantedWidth) return;
    _wantedWidth = wanted;
    UpdateButtons();
    PlayAnyOf(_turnSound);
    _turning = RunSteps(steps);
}

void MgOntheboatStage::UpdateButtons() {
    ShowButtons(!CheckWin() && _wantedWidth > 0, !CheckWin() && _wantedWidth < static_cast<float>(_fieldWidth - 1));
}

void MgOntheboatStage::ShowButtons(bool left, bool right) {
    _buttonLeft->Object().SetActive(left);
    _buttonRight->Object().SetActive(right);
}

void MgOntheboatStage::UpdateField() {
    for (const Barrier& barrier : _barriersList) Place(barrier);
    const float aside =
        (_currentPlayerPositionWidth - _startPlayerPositionWidth) / static_cast<float>(_fieldWidth - 1) * -300;
    for (const MovableBack& back : _movableBacks)
        back.BackGameObject->SetLocalPosition(back.StartPos + Vec3{back.MoveMultiply * aside, 0, 0});
    const float size = 1 + _currentPlayerPositionHeight / 90 * _backRootScaleMultiply;
    if (_backRootGameObject) _backRootGameObject->SetLocalScale(OwnSize(*_backRootGameObject) * size);
}

// Small and pale in the distance, large beside the boat.
void MgOntheboatStage::Place(const Barrier& barrier) const {
    const float ahead = barrier.PosHeight - _currentPlayerPositionHeight;
    SceneObject& thing = barrier.GameGameObject->Object();
    const bool isInSight = ahead > _barriersAlphaA && ahead < _barriersAlphaD;
    if (isInSight && !thing.IsActive() && IsActiveStage()) PlayAnyOf(barrier._appearanceSound);
    thing.SetActive(isInSight);
    if (!isInSight) return;
    const float comes = 1 - (ahead - _barriersAlphaC) / (_barriersAlphaD - _barriersAlphaC);
    const float goes = (ahead - _barriersAlphaA) / (_barriersAlphaB - _barriersAlphaA);
    barrier.GameGameObject->SetAlpha(std::min({1.0f, comes, goes}));

    const float height = (ahead > 0 ? std::pow(ahead, 0.7f) * _barriersPositionC : ahead * 200) - 384;
    const float from = _isBarriersHorizontalStatic ? _startPlayerPositionWidth : _currentPlayerPositionWidth;
    const float aside = (barrier.PosWidth - from) * _barriersPositionA;
    thing.SetLocalPosition(Vec2{aside * (1 - height / _barriersPositionB), height + _barriersPositionD});
    if (ahead <= 0) return;
    const float size = std::atan(6 / ahead) * 0.8f;
    thing.SetLocalScale(OwnSize(thing) * size);
}

void MgOntheboatStage::WayPointUpdate() {
    const float share = std::min(1.0f, _currentPlayerPositionHeight / _fieldHeight);
    if (_wayFillIndicator) FillTo(_wayFillIndicator, share, 0);
    if (_wayPlayerMovableIndicator)
        _wayPlayerMovableIndicator->SetLocalPosition(
            Lerp(_wayPlayerMovableIndicatorStartPosition, _wayPlayerMovableIndicatorFinishPosition, share));
}

bool MgOntheboatStage::IsCrash() const {
    return std::ranges::any_of(_barriersList, [this](const Barrier& barrier) {
        const float ahead = barrier.PosHeight - _currentPlayerPositionHeight;
        return ahead > 0 && ahead < 2 && std::abs(barrier.PosWidth - _currentPlayerPositionWidth) < 0.3f;
    });
}

void MgOntheboatStage::Crash() {
    --_currentPlayerHealth;
    _uncrashable = 2;
    UpdateHealthIndicators(true);
    PlayAnyOf(_crashSound);
    _reeling = RunSteps(_actionStepsOnCrash);
}

// ---- the end

Routine MgOntheboatStage::Farewell() {
    ShowButtons(false, false);
    co_return;
}

REGISTER_COMPONENT(MgOntheboatStage);
