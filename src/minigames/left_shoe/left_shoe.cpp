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

State State::Turned(int direction) const {
    State turned = *this;
    turned.ObjDirection = (ObjDirection + direction + Ways) % Ways;
    return turned;
}

void MmgSafebreakingStage::Init() {
    if (_stethoscope) _stethoscope->Init();
}

bool MmgSafebreakingStage::IsValid(const State& state) const {
    return state.ObjPositionIndex >= 0 && state.ObjPositionIndex < static_cast<int>(_dots.size()) &&
           state.ObjDirection >= 0 && state.ObjDirection < Ways &&
           (!_walksOn || state.ObjPositionIndex == _winDotIndex || MayChoose(state));
}

void MmgSafebreakingStage::UpdateState(const State& state) {
    Tween::KillAllOf(_movingObj);
    _movingObj->SetActive(true);
    _movingObj->SetLocalPosition(PlaceAt(*_dots[state.ObjPositionIndex]));
    _movingObj->SetLocalAngle(90.0f * static_cast<float>(state.ObjDirection));
    SetButtonsInput(!CheckWin());
    if (_stethoscope && !CheckWin() && !_stethoscope->Object().IsActive()) {  // the end has put it away
        _stethoscope->Object().SetActive(true);
        _stethoscope->Init();
    }
    if (state.ObjPositionIndex != _startDotIndex) _dots[state.ObjPositionIndex]->OnArrival().Show();
}

void MmgSafebreakingStage::OnReset() {
    for (const auto& dot : _dots) dot->OnArrival().Undo();
}

Vec3 MmgSafebreakingStage::PlaceAt(const MmgSafebreakingDot& dot) const {
    return PlaceOn(dot.Object(), *_movingObj).position;
}

void MmgSafebreakingStage::SetButtonsInput(bool newValue) {
    for (const auto& button : _buttons) {
        button->SetInteractable(newValue);
        if (_walksOn) button->Object().SetActive(newValue);
    }
}

// ---- play

void MmgSafebreakingStage::RotateDot(int direction) {
    Wish([this, direction] { return _walksOn ? Walk(direction) : Turn(direction); });
}

void MmgSafebreakingStage::MoveDot() {
    Wish([this] { return _walksOn ? Walk(0) : Move(); });
}

Routine MmgSafebreakingStage::Turn(int direction) {
    PlayIfSet(_rotateDotAudio);
    _state = _state.Turned(direction);
    RaiseStateUpdateEvent();
    const float angle = 90.0f * static_cast<float>(_state.ObjDirection);
    co_await Tween::TurnLocal(_movingObj, angle, MoveSeconds).TiedTo(Object());
}

Routine MmgSafebreakingStage::Move() {
    const auto* next = Ahead(_state);
    if (!next) {
        if (!_onWall.empty()) co_await Bump(_state.ObjDirection);
        co_return;
    }
    PlayIfSet(_moveDotAudio);
    _state.ObjPositionIndex = IndexOf(_dots, next);
    RaiseStateUpdateEvent();
    co_await Tween::MoveLocal(_movingObj, PlaceAt(*next), MoveSeconds).TiedTo(Object());
    RunSteps(next->OnArrival());
}

Routine MmgSafebreakingStage::Bump(int direction) {
    constexpr float Reach = 16;
    constexpr Vec3 Steps[Ways] = {{-Reach, 0}, {0, -Reach}, {Reach, 0}, {0, Reach}};
    RunSteps(_onWall);
    const Vec3 place = _movingObj->LocalPosition();
    co_await Tween::MoveLocal(_movingObj, place + Steps[direction], MoveSeconds / 4).TiedTo(Object());
    co_await Tween::MoveLocal(_movingObj, place, MoveSeconds / 4).TiedTo(Object());
}

// ---- who walks on

const MmgSafebreakingDot* MmgSafebreakingStage::Ahead(const State& standing) const {
    return _dots[standing.ObjPositionIndex]->CanBeMovedToDirection(static_cast<Direction>(standing.ObjDirection));
}

bool MmgSafebreakingStage::MayChoose(const State& standing) const {
    return Ahead(standing) && Ahead(standing.Turned(1));
}

std::vector<State> MmgSafebreakingStage::WayOn(int turn) const {
    const std::size_t longest = Ways * _dots.size();  // nobody walks in circles for ever
    std::vector<State> way{_state.Turned(turn)};
    do {
        for (int i = 1; i < Ways && !Ahead(way.back()); ++i) way.push_back(way.back().Turned(1));
        const auto* next = Ahead(way.back());
        if (!next) break;
        way.push_back(way.back());
        way.back().ObjPositionIndex = IndexOf(_dots, next);
    } while (way.back().ObjPositionIndex != _winDotIndex && !MayChoose(way.back()) && way.size() < longest);
    return way;
}

// Where he comes to counts at once, then he is seen going there.
Routine MmgSafebreakingStage::Walk(int turn) {
    constexpr float TurnSeconds = 0.2f, StepSeconds = 0.3f;
    State now = _state;
    const std::vector<State> way = WayOn(turn);
    _state = way.back();
    RaiseStateUpdateEvent();
    SetButtonsInput(false);
    for (const State& next : way) {
        const MmgSafebreakingDot& dot = *_dots[next.ObjPositionIndex];
        if (next.ObjPositionIndex != now.ObjPositionIndex) {
            PlayIfSet(_moveDotAudio);
            co_await Tween::MoveLocal(_movingObj, PlaceAt(dot), StepSeconds).Ease(Ease::Linear).TiedTo(Object());
            RunSteps(dot.OnArrival());
        } else if (next.ObjDirection != now.ObjDirection) {
            const bool isAtWall = !Ahead(now) && !Ahead(next);
            if (isAtWall && dot.OnArrival().empty() && !_onWall.empty()) co_await Bump(now.ObjDirection);
            PlayIfSet(_rotateDotAudio);
            const float angle = 90.0f * static_cast<float>(next.ObjDirection);
            co_await Tween::TurnLocal(_movingObj, angle, TurnSeconds).TiedTo(Object());
        }
        now = next;
    }
    SetButtonsInput(!CheckWin());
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
