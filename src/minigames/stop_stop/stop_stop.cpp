#include "minigames/stop_stop/stop_stop.h"

#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "kits/sounds.h"

// ---- the course, made once

void MgOntheboatStage::Init() {
    PlantForest();
    for (Barrier& barrier : _barriersList) {
        SceneObject& copy = Instantiate(*barrier.BarrierPrefab, _barriersRoot.Get());
        copy.SetAsFirstSibling();  // the farther one lies behind
        copy.SetActive(false);
        barrier.GameGameObject = *copy.Get<CanvasGroup>();
    }
    for (MovableBack& back : _movableBacks) back.StartPos = back.BackGameObject->LocalPosition();
    _boatPlace = _boat->LocalPosition();
    _buttonLeft->OnClick.Add(this, &MgOntheboatStage::PressButtonLeft);
    _buttonRight->OnClick.Add(this, &MgOntheboatStage::PressButtonRight);
}

// Beside the lanes, so that it is never in the way.
void MgOntheboatStage::PlantForest() {
    if (_forestPrefabs.empty() || _forestFrequency <= 0) return;
    for (float place = 0; place < _fieldHeight + 20; place += _forestFrequency) {
        const float aside = Random::Get().Range(-1.5f, 1.5f);
        const float lane = aside > 0 ? static_cast<float>(_fieldWidth - 1) + 0.8f + aside : aside - 0.8f;
        _barriersList.push_back({CollectionExtensions::GetRandomElement(_forestPrefabs), place, lane, nullptr});
    }
    std::ranges::stable_sort(_barriersList, {}, &Barrier::PosHeight);
}

// ---- the state

void MgOntheboatStage::UpdateState(const State& state) {
    _currentPlayerPositionWidth = _wantedWidth = _startPlayerPositionWidth;
    _currentPlayerPositionHeight = state.IsOntheboatStageCompleted ? _fieldHeight : 0;
    _currentPlayerHealth = static_cast<int>(_healthIndicators.size());
    _uncrashable = 0;
    Tween::KillAllOf(*_boat);
    _boat->SetLocalPosition(_boatPlace);
    _boat->SetLocalScale({1, 1, 1});
    _harbourLight->SetActive(state.IsOntheboatStageCompleted);
    UpdateHealthIndicators(false);
    UpdateField();
    UpdateButtons();
    WayPointUpdate();
}

void MgOntheboatStage::UpdateHealthIndicators(bool isWithAnim) {
    const int full = static_cast<int>(_healthIndicators.size());
    for (int i = 0; i < full; ++i) {
        const float alpha = i < _currentPlayerHealth ? 1 : 0;
        Tween::KillAllOf(_healthIndicators[i]);
        if (!isWithAnim || _healthIndicators[i]->GetColor().a == alpha) {
            Tween::Fade(_healthIndicators[i], alpha, 0);
            continue;
        }
        Sequence blink;
        for (const float step : {alpha, 1 - alpha, alpha, 1 - alpha, alpha})
            blink.Append(Tween::Fade(_healthIndicators[i], step, 0.3f));
        blink.TiedTo(Object());
    }
    const float wet = static_cast<float>(full - _currentPlayerHealth) / static_cast<float>(full);
    Tween::Fade(_badHealthScreen, wet, isWithAnim ? 0.2f : 0);
}

// ---- on the way

Routine MgOntheboatStage::Run() {
    while (_currentPlayerPositionHeight < _fieldHeight) {
        co_await NextFrame();
        Advance(Clock::Get().Delta());
        if (_currentPlayerHealth > 0) continue;
        co_await Seconds(1);
        OnStageFailed();
        co_return;
    }
    _state.IsOntheboatStageCompleted = true;
    RaiseStateUpdateEvent();
    CompleteIfWon();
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

void MgOntheboatStage::ChangeLine(float way) {
    const float wanted = std::clamp(_wantedWidth + way, 0.0f, static_cast<float>(_fieldWidth - 1));
    if (!IsActiveStage() || wanted == _wantedWidth || _wantedWidth != _currentPlayerPositionWidth) return;
    _wantedWidth = wanted;
    UpdateButtons();
    PlayIfSet(_turnSound);
    Tween::PunchAngle(*_boat, -14 * way, _timeForChangeLine * 1.5f).TiedTo(Object());
}

void MgOntheboatStage::UpdateButtons() {
    _buttonLeft->Object().SetActive(_wantedWidth > 0);
    _buttonRight->Object().SetActive(_wantedWidth < static_cast<float>(_fieldWidth - 1));
}

void MgOntheboatStage::UpdateField() {
    for (const Barrier& barrier : _barriersList) Place(barrier);
    const float aside =
        (_currentPlayerPositionWidth - _startPlayerPositionWidth) / static_cast<float>(_fieldWidth - 1) * -300;
    for (const MovableBack& back : _movableBacks)
        back.BackGameObject->SetLocalPosition(back.StartPos + Vec3{back.MoveMultiply * aside, 0, 0});
    const float size = 1 + _currentPlayerPositionHeight / 90 * _backRootScaleMultiply;
    _backRootGameObject->SetLocalScale({size, size, 1});
}

// Small and pale in the distance, large beside the boat.
void MgOntheboatStage::Place(const Barrier& barrier) const {
    constexpr float Passed = 0, Near = 1, Clear = 9, InSight = 13;
    const float ahead = barrier.PosHeight - _currentPlayerPositionHeight;
    SceneObject& thing = barrier.GameGameObject->Object();
    thing.SetActive(ahead > Passed && ahead < InSight);
    if (!thing.IsActive()) return;
    barrier.GameGameObject->SetAlpha(ahead > Clear  ? 1 - (ahead - Clear) / (InSight - Clear)
                                     : ahead < Near ? (ahead - Passed) / (Near - Passed)
                                                    : 1);
    const float height = std::pow(ahead, 0.7f) * _barriersPositionC - 384, size = std::atan(6 / ahead) * 0.8f;
    const float aside = (barrier.PosWidth - _currentPlayerPositionWidth) * _barriersPositionA;
    thing.SetLocalPosition(Vec2{aside * (1 - height / _barriersPositionB), height + _barriersPositionD});
    thing.SetLocalScale({size, size, 1});
}

void MgOntheboatStage::WayPointUpdate() {
    const float share = std::min(1.0f, _currentPlayerPositionHeight / _fieldHeight);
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
    PlayIfSet(_crashSound);
    Tween::ShakePosition(*_boat, {14, 6, 0}, 0.6f).TiedTo(Object());
}

// ---- the end

Routine MgOntheboatStage::Land() {
    _buttonLeft->Object().SetActive(false);
    _buttonRight->Object().SetActive(false);
    Tween::Scale(*_boat, 0.15f, 1.4f).TiedTo(Object());
    co_await Tween::Move(*_boat, _harbourLight->Position(), 1.4f).TiedTo(Object());
    _harbourLight->SetActive(true);
    co_await Seconds(0.8f);
}

REGISTER_COMPONENT(MgOntheboatStage);
