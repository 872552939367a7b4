#include "minigames/spyglass/spyglass.h"

#include "engine/base/random.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/ui/slider.h"
#include "scenes/actions/executor.h"

void Magnifier::OnLateUpdate() {
    const Vec2 place = _picture->ToWorld().InversePoint(Object().Position());
    _enlarged->SetLocalPosition(-place * _enlarged->LocalScale().x);
}

// ---- the state

void MmgAccuracy::Init() {
    _shootObj->OnMouseClick.Add(this, &MmgAccuracy::MakeShot);
    for (int i = 0; i < static_cast<int>(_sliders.size()); ++i)
        _hears.push_back(_sliders[i]->OnValueChanged.Listen([this, i](float value) { MoveSlider(i, value); }));
}

void MmgAccuracy::UpdateState(const State& state) {
    _aim->SetActive(true);
    _aimPosition = _aim->LocalPosition();
    for (int i = 0; i < static_cast<int>(_sliders.size()); ++i) {
        _sliders[i]->SetValueWithoutNotify(state.Sliders[i]);
        SliderValueChange(i, false);
    }
    if (!state.IsCompleted) return;
    if (!IsWinAimPosition()) {  // a skip has brought it there
        _aiming.Kill();
        _aim->SetPosition(_target->Position());
    }
    Executor::Load(_correctShotActionsSteps, Object());
}

// ---- play

void MmgAccuracy::MoveSlider(int slider, float value) {
    if (!IsUnderWay()) return;
    SliderValueChange(slider, true);
    _state.Sliders[slider] = value;
    RaiseStateUpdateEvent();
}

float MmgAccuracy::PositionAt(int slider, float value) const {
    const auto [min, max] = _slidersMinMaxPositionRange[slider];
    return max - (max - min) * value;
}

void MmgAccuracy::SliderValueChange(int slider, bool isShaking) {
    const int other = 1 - slider;
    const auto set = [this](int which, float value) {
        (which == Height ? _aimPosition.y : _aimPosition.x) = PositionAt(which, value);
    };
    set(slider, _sliders[slider]->Value());
    if (isShaking) set(other, _sliders[other]->Value() + Random::Get().Range(-_moveNoiseLevel, _moveNoiseLevel));
    _aiming.Kill();
    _aiming = Tween::MoveLocal(_aim, _aimPosition, isShaking ? 0.5f : 0);
}

// Judged by where it is heading.
bool MmgAccuracy::IsWinAimPosition() const {
    constexpr float Near = 10;
    const Vec2 way = Vec2(_target->LocalPosition()) - _aimPosition;
    return std::abs(way.x) < Near && std::abs(way.y) < Near;
}

void MmgAccuracy::MakeShot(PointerEventsHandler&) {
    if (!IsActiveStage() || _state.IsCompleted) return;
    if (IsWinAimPosition()) return Hit();
    StartRoutine(Miss());
}

Routine MmgAccuracy::Miss() {
    const InputLock::Token lock = InputLock::Get().Take(this);
    co_await RunSteps(_wrongShotActionsSteps);
}

void MmgAccuracy::Hit() {
    _state.IsCompleted = true;
    RaiseStateUpdateEvent();
    CompleteAfter(_correctShotActionsSteps);
}

Routine MmgAccuracy::Skip(bool /*isChained*/) {
    co_await Tween::Move(_aim, _target->Position(), 0.5f);
    Hit();
}

REGISTER_COMPONENT(Magnifier);
REGISTER_COMPONENT(MmgAccuracy);
