#include "minigames/left_shoe/left_shoe.h"

#include "engine/reflection/register.h"
#include "kits/places.h"
#include "kits/sounds.h"

namespace MG::Safebreaking {

namespace {
constexpr float StepSeconds = 0.3f;
constexpr int Ways = 4;
}  // namespace

const MmgSafebreakingDot* MmgSafebreakingDot::CanBeMovedToDirection(Direction direction) const {
    for (std::size_t i = 0; i < _directions.size(); ++i)
        if (_directions[i] == direction) return _dots[i].Get();
    return nullptr;
}

// ---- the state

bool MmgSafebreakingStage::IsValid(const State& state) const {
    return state.ObjPositionIndex >= 0 && state.ObjPositionIndex < static_cast<int>(_dots.size()) &&
           state.ObjDirection >= 0 && state.ObjDirection < Ways;
}

void MmgSafebreakingStage::UpdateState(const State& state) {
    _step.Kill();
    _turn.Kill();
    SceneObject& walker = _movingObj->Object();
    walker.SetLocalPosition(_dots[state.ObjPositionIndex]->Object().LocalPosition());
    walker.SetLocalAngle(90.0f * static_cast<float>(state.ObjDirection));
    for (const auto& button : _buttons) button->SetInteractable(!CheckWin());
}

// ---- play: whoever is in a hurry needn't wait for the end of a step

void MmgSafebreakingStage::RotateDot(int direction) {
    if (!IsActiveStage()) return;
    _state.ObjDirection = (_state.ObjDirection + direction + Ways) % Ways;
    RaiseStateUpdateEvent();
    PlayIfSet(_rotateDotAudio);
    const float angle = 90.0f * static_cast<float>(_state.ObjDirection);
    _turn = Tween::TurnLocal(_movingObj->Object(), angle, StepSeconds).TiedTo(Object());
}

void MmgSafebreakingStage::MoveDot() {
    if (!IsActiveStage()) return;
    const auto* next =
        _dots[_state.ObjPositionIndex]->CanBeMovedToDirection(static_cast<Direction>(_state.ObjDirection));
    if (!next) {
        PlayIfSet(_wallAudio);
        return;
    }
    PlayIfSet(_moveDotAudio);
    _state.ObjPositionIndex = IndexOf(_dots, next);
    RaiseStateUpdateEvent();
    _step = Tween::MoveLocal(_movingObj->Object(), next->Object().LocalPosition(), StepSeconds).TiedTo(Object());
    if (CheckWin()) Play(Arrive());
}

}  // namespace MG::Safebreaking

REGISTER_COMPONENT(MG::Safebreaking::MmgSafebreakingDot);
REGISTER_COMPONENT(MG::Safebreaking::MmgSafebreakingStage);
