#include "minigames/owl_works/owl_works.h"

#include "core/own_size.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "kits/places.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MG::StartingMechanism {

// ---- the ball and the holes

Routine MmgStartingMechanismBall::Fall(bool& hasMoved) {
    ChangeMovability(true);
    co_await Seconds(0.1f);
    while (!IsBallInHole() && !IsStill()) {
        hasMoved = true;
        co_await NextFrame();
    }
    ChangeMovability(false);
}

bool MmgStartingMechanismBall::Touches(const Collider2D& other) const {
    return Object().Need<Collider2D>().Touches(other);
}

void MmgStartingMechanismHole::OnTriggerEnter(const Contact& contact) {
    auto* ball = contact.other.Object().Get<MmgStartingMechanismBall>();
    if (!ball || !IsHoleOpen || ball->IsBallInHole()) return;
    ball->Hole = *this;
    ball->ChangeMovability(false);
}

void MmgStartingMechanismHole::OnTriggerExit(const Contact& contact) {
    if (contact.other.Object().Get<MmgStartingMechanismBall>()) IsHoleOpen = true;
}

// ---- the state

void MmgStartingMechanismStage::Init() {
    _ball->Init();
    _ballStartPosition = _ball->Object().LocalPosition();
}

State MmgStartingMechanismStage::GetDefaultState() {
    return {
        .HolesState = std::vector<int>(_holes.size()), .BallX = _ballStartPosition.x, .BallY = _ballStartPosition.y};
}

void MmgStartingMechanismStage::UpdateState(const State& state) {
    _maze->SetLocalAngle(state.MazeAngle);
    for (std::size_t i = 0; i < _holes.size(); ++i) _holes[i]->IsHoleOpen = state.HolesState[i] == 0;
    _ball->Hole = nullptr;
    _ball->Object().SetActive(true);
    _ball->ChangeMovability(false);
    _ball->Object().SetLocalPosition({state.BallX, state.BallY});
    _ball->Object().SetLocalScale(OwnSize(_ball->Object()));
}

bool MmgStartingMechanismStage::IsValid(const State& state) const {
    return std::remainder(state.MazeAngle, 90) == 0 && std::isfinite(state.BallX) && std::isfinite(state.BallY);
}

// ---- play

void MmgStartingMechanismStage::RotateTheMaze(int direction) {
    if (IsActiveStage()) Play(Turn(direction));
}

Routine MmgStartingMechanismStage::Turn(int direction) {
    _state.MazeAngle = std::fmod(_state.MazeAngle + static_cast<float>(direction) * 90, 360.0f);
    PlayIfSet(_turnAudio);
    co_await Tween::TurnLocal(*_maze, _state.MazeAngle, 0.5f).TiedTo(Object());
    _ball->LeaveWall(direction);
    co_await LetBallFall();

    const Vec2 place = _ball->Object().LocalPosition();
    _state.IsWon = _ball->Touches(*_exitCollider);
    _state.BallX = place.x;
    _state.BallY = place.y;
    for (std::size_t i = 0; i < _holes.size(); ++i) _state.HolesState[i] = _holes[i]->IsHoleOpen ? 0 : 1;
    RaiseStateUpdateEvent();
}

Routine MmgStartingMechanismStage::LetBallFall() {
    for (;;) {
        bool hasMoved = false;
        co_await _ball->Fall(hasMoved);
        if (!_ball->IsBallInHole()) {
            if (hasMoved) PlayIfSet(_ballEndMovementAudio);
            co_return;
        }
        co_await ThroughHole(*_ball->Hole);
    }
}

Routine MmgStartingMechanismStage::ThroughHole(MmgStartingMechanismHole& hole) {
    constexpr float Time = 0.3f;
    PlayIfSet(_ballInHoleAudio);
    SceneObject& ball = _ball->Object();
    Tween::MoveLocal(ball, PlaceOn(hole.Object(), ball).position, Time).TiedTo(Object());
    co_await Tween::Scale(ball, 0, Time).TiedTo(Object());

    hole.EndHole().IsHoleOpen = false;
    ball.SetLocalPosition(PlaceOn(hole.EndHole().Object(), ball).position);
    Physics::Get().RefreshContacts();
    co_await Tween::Scale(ball, OwnSize(ball), Time).TiedTo(Object());
    _ball->Hole = nullptr;
}

// ---- reset, skip and the end

Routine MmgStartingMechanismStage::PutBall(Vec2 place, float seconds) {
    co_await Tween::Scale(_ball->Object(), 0, seconds).TiedTo(Object());
    _ball->Object().SetLocalPosition(place);
    co_await Tween::Scale(_ball->Object(), OwnSize(_ball->Object()), seconds).TiedTo(Object());
}

Routine MmgStartingMechanismStage::TurnBack(State start) {
    const Vec2 place{start.BallX, start.BallY};
    if (_ball->Object().LocalPosition() == Vec3(place) && _state.MazeAngle == 0) co_return;
    PlayIfSet(_resetAudio);
    StartRoutine(PutBall(place, 0.25f));
    co_await Tween::TurnLocal(*_maze, 0, 0.5f).TiedTo(Object());
}

Routine MmgStartingMechanismStage::Skip(bool /*isChained*/) {
    const Vec2 exit = PlaceOn(_exitCollider->Object(), _ball->Object()).position;
    _state.IsWon = true;
    _state.BallX = exit.x;
    _state.BallY = exit.y;
    _state.HolesState.assign(_holes.size(), 0);
    RaiseStateUpdateEvent();
    co_await PutBall(exit, 0.25f);
    CompleteIfWon();
}

Routine MmgStartingMechanismStage::Farewell() {
    if (!_endsUpright) co_return;
    Tween::TurnLocal(*_maze, 0, 1).Ease(Ease::SineInOut).TiedTo(Object());
    Tween::MoveLocal(_ball->Object(), PlaceOn(_exitCollider->Object(), _ball->Object()).position, 0.3f)
        .TiedTo(Object());
    co_return;
}

}  // namespace MG::StartingMechanism

REGISTER_COMPONENT(MG::StartingMechanism::MmgStartingMechanismBall);
REGISTER_COMPONENT(MG::StartingMechanism::MmgStartingMechanismHole);
REGISTER_COMPONENT(MG::StartingMechanism::MmgStartingMechanismStage);
