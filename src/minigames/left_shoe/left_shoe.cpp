#include "minigames/left_shoe/left_shoe.h"

#include "engine/reflection/register.h"
#include "kits/places.h"
#include "kits/sounds.h"

#include <utility>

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

// ---- the way

std::optional<State> MmgSafebreakingStage::After(const State& state, int turn) const {
    const int direction = (state.ObjDirection + turn + Ways) % Ways;
    const auto* next = _dots[state.ObjPositionIndex]->CanBeMovedToDirection(static_cast<Direction>(direction));
    if (!next) return {};
    return State{{}, IndexOf(_dots, next), direction};
}

bool MmgSafebreakingStage::CanArrive(const State& start) const {
    std::vector<char> isKnown(_dots.size() * Ways);
    std::vector<State> open{start};
    while (!open.empty()) {
        const State state = open.back();
        open.pop_back();
        if (state.ObjPositionIndex == _winDotIndex) return true;
        if (std::exchange(isKnown[state.ObjPositionIndex * Ways + state.ObjDirection], 1)) continue;
        for (const int turn : {0, 1})
            if (const auto next = After(state, turn)) open.push_back(*next);
    }
    return false;
}

// ---- the state

bool MmgSafebreakingStage::IsValid(const State& state) const {
    return state.ObjPositionIndex >= 0 && state.ObjPositionIndex < static_cast<int>(_dots.size()) &&
           state.ObjDirection >= 0 && state.ObjDirection < Ways && CanArrive(state);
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

void MmgSafebreakingStage::RotateDot(int direction) { Go(direction, _rotateDotAudio); }
void MmgSafebreakingStage::MoveDot() { Go(0, _moveDotAudio); }

void MmgSafebreakingStage::Go(int turn, const Asset<AudioClip>& sound) {
    if (!IsActiveStage() || CheckWin()) return;
    const auto next = After(_state, turn);
    if (!next) return Bump(turn);
    PlayIfSet(sound);
    _state = *next;
    RaiseStateUpdateEvent();
    SceneObject& walker = _movingObj->Object();
    const float angle = 90.0f * static_cast<float>(_state.ObjDirection);
    _turn = Tween::TurnLocal(walker, angle, StepSeconds / 2).TiedTo(Object());
    _step = Tween::MoveLocal(walker, _dots[_state.ObjPositionIndex]->Object().LocalPosition(), StepSeconds);
    _step.TiedTo(Object());
    if (CheckWin()) Play(Arrive());
}

void MmgSafebreakingStage::Bump(int turn) {
    constexpr float Reach = 16;
    constexpr Vec2 Steps[Ways] = {{-Reach, 0}, {0, -Reach}, {Reach, 0}, {0, Reach}};
    PlayIfSet(_wallAudio);
    SceneObject& walker = _movingObj->Object();
    const Vec2 place = _dots[_state.ObjPositionIndex]->Object().LocalPosition();
    const int direction = (_state.ObjDirection + turn + Ways) % Ways;
    _step = Sequence()
                .Append(Tween::MoveLocal(walker, place + Steps[direction], StepSeconds / 2))
                .Append(Tween::MoveLocal(walker, place, StepSeconds / 2));
    _step.TiedTo(Object());
}

}  // namespace MG::Safebreaking

REGISTER_COMPONENT(MG::Safebreaking::MmgSafebreakingDot);
REGISTER_COMPONENT(MG::Safebreaking::MmgSafebreakingStage);
