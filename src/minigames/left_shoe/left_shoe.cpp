#include "minigames/left_shoe/left_shoe.h"

#include "engine/reflection/register.h"
#include "kits/places.h"
#include "kits/sounds.h"

namespace MG::Safebreaking {

namespace {
constexpr float MoveSeconds = 0.5f;
constexpr int Ways = 4;
}  // namespace

const MmgSafebreakingDot* MmgSafebreakingDot::CanBeMovedToDirection(Direction direction) const {
    for (std::size_t i = 0; i < _directions.size(); ++i)
        if (_directions[i] == direction) return _dots[i].Get();
    return nullptr;
}

// ---- the state

void MmgSafebreakingStage::Init() {
    if (_stethoscope) _stethoscope->Init();
}

bool MmgSafebreakingStage::IsValid(const State& state) const {
    return state.ObjPositionIndex >= 0 && state.ObjPositionIndex < static_cast<int>(_dots.size()) &&
           state.ObjDirection >= 0 && state.ObjDirection < Ways;
}

void MmgSafebreakingStage::UpdateState(const State& state) {
    Tween::KillAllOf(_movingObj);
    _movingObj->SetLocalPosition(_dots[state.ObjPositionIndex]->Object().LocalPosition());
    _movingObj->SetLocalAngle(90.0f * static_cast<float>(state.ObjDirection));
    SetButtonsInput(!CheckWin());
}

void MmgSafebreakingStage::SetButtonsInput(bool newValue) {
    for (const auto& button : _buttons) button->SetInteractable(newValue);
}

// ---- play

void MmgSafebreakingStage::RotateDot(int direction) {
    Wish([this, direction] { return Turn(direction); });
}

void MmgSafebreakingStage::MoveDot() {
    Wish([this] { return Move(); });
}

Routine MmgSafebreakingStage::Turn(int direction) {
    PlayIfSet(_rotateDotAudio);
    _state.ObjDirection = (_state.ObjDirection + direction + Ways) % Ways;
    RaiseStateUpdateEvent();
    const float angle = 90.0f * static_cast<float>(_state.ObjDirection);
    co_await Tween::TurnLocal(_movingObj, angle, MoveSeconds).TiedTo(Object());
}

Routine MmgSafebreakingStage::Move() {
    const auto looks = static_cast<Direction>(_state.ObjDirection);
    const auto* next = _dots[_state.ObjPositionIndex]->CanBeMovedToDirection(looks);
    if (!next) {
        if (!_onWall.empty()) co_await Bump();
        co_return;
    }
    PlayIfSet(_moveDotAudio);
    _state.ObjPositionIndex = IndexOf(_dots, next);
    RaiseStateUpdateEvent();
    co_await Tween::MoveLocal(_movingObj, next->Object().LocalPosition(), MoveSeconds).TiedTo(Object());
    RunSteps(next->OnArrival());
}

Routine MmgSafebreakingStage::Bump() {
    constexpr float Reach = 16;
    constexpr Vec3 Steps[Ways] = {{-Reach, 0}, {0, -Reach}, {Reach, 0}, {0, Reach}};
    RunSteps(_onWall);
    const Vec3 place = _movingObj->LocalPosition();
    co_await Tween::MoveLocal(_movingObj, place + Steps[_state.ObjDirection], MoveSeconds / 4).TiedTo(Object());
    co_await Tween::MoveLocal(_movingObj, place, MoveSeconds / 4).TiedTo(Object());
}

Routine MmgSafebreakingStage::Farewell() {
    SetButtonsInput(false);
    if (!_stethoscope) co_return;
    _stethoscope->SetDisabled();
    _stethoscope->Object().SetActive(false);
}

}  // namespace MG::Safebreaking

REGISTER_COMPONENT(MG::Safebreaking::MmgSafebreakingDot);
REGISTER_COMPONENT(MG::Safebreaking::MmgSafebreakingStage);
