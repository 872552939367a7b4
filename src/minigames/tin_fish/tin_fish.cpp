#include "minigames/tin_fish/tin_fish.h"

#include "core/own_size.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/close_up.h"

#include <algorithm>

namespace {

constexpr float MazeTurnTime = 1;

Vec2 ToPlace(const std::vector<float>& place) { return {place[0], place[1]}; }
std::vector<float> FromPlace(Vec2 place) { return {place.x, place.y}; }

}  // namespace

// ---- the arms

Tween MmgFishmazeObstaclesController::TurnTo(int angle) {
    constexpr float Speed = 100;  // degrees a second
    const float way = std::abs(std::remainder(static_cast<float>(angle - Angle()), 360.0f));
    return Tween::TurnLocal(Object(), static_cast<float>(angle), way / Speed).Ease(Ease::Linear).TiedTo(Object());
}

std::vector<Collider2D*> MmgFishmazeObstaclesController::Touched() const {
    std::vector<Collider2D*> touched;
    for (const Collider2D* part : Object().GetAllInChildren<Collider2D>())
        if (!part->IsTrigger()) std::ranges::copy(Physics::Get().Overlapping(*part), std::back_inserter(touched));
    return touched;
}

// Whoever lies on the arm touches it at first, and no more once it has gone a little way. What it hangs on always does,
// and what is to be collected gives way.
Routine MmgFishmazeObstaclesController::Rotate(int direction, const Collider2D& fish, const Collider2D& collectible) {
    constexpr float Free = 8, Notch = 10;
    const int start = static_cast<int>(Notch * std::nearbyint(static_cast<float>(Angle()) / Notch));
    const int target = start + direction * 90;
    Object().SetLocalAngle(static_cast<float>(start));
    const std::vector<Collider2D*> held = Touched();
    const auto isInTheWay = [&](const Collider2D* other) {
        return other == &fish ||
               (other != &collectible && !other->IsTrigger() && std::ranges::find(held, other) == held.end());
    };
    Tween turn = TurnTo(target);
    while (turn.IsActive()) {
        co_await NextFrame();
        const float way = std::remainder(Object().LocalAngle() - static_cast<float>(start), 360.0f);
        if (std::abs(way) < Free || std::ranges::none_of(Touched(), isInTheWay)) continue;
        turn.Kill();
        co_await TurnTo(start);
        co_return;
    }
}

// ---- the state

void MmgFishmazeStage::Init() {
    _fish->Init();
    _fish->OnTouch.Add(this, &MmgFishmazeStage::OnTouch);
    _mazeButtonUp->Init([this] { OnButtonClick(Turned::Maze, 1); });
    _mazeButtonDown->Init([this] { OnButtonClick(Turned::Maze, -1); });
    const int arms = static_cast<int>(std::max(_obstacles.size(), _obstaclesButtons.size()));
    for (int i = 0; i < arms; ++i) _obstaclesButtons[i]->Init([this, i] { OnButtonClick(Turned::Obstacle, i); });
}

MmgFishmazeState MmgFishmazeStage::GetDefaultState() {
    List<int> angles;
    for (std::size_t i = 0; i < _obstacles.size(); ++i) angles.push_back(_startObstaclesAngles[i]);
    return {.ObstaclesAngles = angles,
            .PlayerPosition = FromPlace(_startPlayerPosition),
            .CollectiblePosition = FromPlace(_startCollectiblePosition)};
}

bool MmgFishmazeStage::IsValid(const State& state) const {
    return state.MazeAngle % 90 == 0 && std::isfinite(ToPlace(state.PlayerPosition).Length());
}

void MmgFishmazeStage::UpdateState(const State& state) {
    _fish->Object().SetActive(true);
    _fish->ChangeMovability(false);
    _fish->Object().SetLocalPosition(ToPlace(state.PlayerPosition));
    Appear(_exit);
    Appear(_maze)->SetLocalAngle(static_cast<float>(state.MazeAngle));
    for (std::size_t i = 0; i < _obstacles.size(); ++i)
        Appear(_obstacles[i])->Object().SetLocalAngle(static_cast<float>(state.ObstaclesAngles[i]));
    SetCollectible(state.HasCollected);
    SetButtonsRaycast(!CheckWin());
}

void MmgFishmazeStage::SetCollectible(bool isCollected) {
    SceneObject& thing = _collectible->Object();
    const Vec3 size = OwnSize(thing);
    _collectible->SetEnabled(!isCollected);
    thing.SetActive(true);
    thing.SetParent(isCollected ? &_fish->Object() : _fish->Object().Parent());
    thing.SetLocalPosition(isCollected ? Vec2() : _startCollectiblePosition);
    thing.SetLocalScale(size);
    if (isCollected) thing.SetSiblingIndex(0);  // he looks out of it
}

void MmgFishmazeStage::SetButtonsRaycast(bool isOpen) {
    for (const auto& button : _obstaclesButtons) Appear(button)->SetRaycast(isOpen);
    Appear(_mazeButtonUp)->SetRaycast(isOpen);
    Appear(_mazeButtonDown)->SetRaycast(isOpen);
}

void MmgFishmazeStage::SaveState() {
    _state.PlayerPosition = FromPlace(_fish->Object().LocalPosition());
    _state.MazeAngle = static_cast<int>(std::lround(_maze->LocalAngle())) % 360;
    for (std::size_t i = 0; i < _obstacles.size(); ++i) _state.ObstaclesAngles[i] = _obstacles[i]->Angle();
    RaiseStateUpdateEvent();
}

// ---- play

// It sinks whenever nothing turns.
Routine MmgFishmazeStage::Run() {
    _fish->ChangeMovability(true);
    constexpr float Falls = 10, Rests = 1;  // what lies between is only a tremble
    for (bool isMoving = false;; co_await NextFrame())
        if (isMoving ? _fish->Speed() < Rests : _fish->Speed() > Falls) {
            isMoving = !isMoving;
            PlayIfSet(isMoving ? _fishStartsMovingSound : _fishStopsSound);
        }
}

void MmgFishmazeStage::OnButtonClick(Turned what, int id) {
    if (IsActiveStage()) Play(Turn(what, id));
}

// Only once it has come to rest: between two rows it would be caught.
Routine MmgFishmazeStage::Turn(Turned what, int id) {
    co_await Seconds(0.06f);
    while (!_fish->IsStill()) co_await NextFrame();
    if (CheckWin()) co_return;
    _fish->ChangeMovability(false);
    if (what == Turned::Maze)
        co_await RotateTheMaze(id);
    else
        co_await RotateObstacles(id);
    SaveState();
    _fish->ChangeMovability(true);
}

Routine MmgFishmazeStage::RotateTheMaze(int direction) {
    PlayIfSet(direction == 1 ? _mazeRotationLeftSound : _mazeRotationRightSound);
    const float angle = std::round(_maze->LocalAngle()) + static_cast<float>(direction) * 90;
    co_await Tween::TurnLocal(*_maze, angle, MazeTurnTime).Ease(Ease::Linear).TiedTo(Object());
    _fish->LeaveWall(direction);
}

Routine MmgFishmazeStage::RotateObstacles(int index) {
    _obstacleSounds.Play(_obstaclesRotationSounds);
    co_await _obstacles[index]->Rotate(-1, _fish->Object().Need<Collider2D>(), *_collectible);
}

void MmgFishmazeStage::OnTouch(const Collider2D& other) {
    if (IsOpeningOrClosing(Object())) return;
    if (&other == _collectible.Get() && !_state.HasCollected) {
        _state.HasCollected = true;
        SetCollectible(true);
        PlayIfSet(_goalCollectSound);
        SaveState();
    } else if (&other == _exit.Get() && _state.HasCollected && !_state.ReachedExit) {
        _state.ReachedExit = true;
        SaveState();
        SetButtonsRaycast(false);
        CompleteIfWon();
    }
}

// ---- reset and skip

Routine MmgFishmazeStage::TurnBack(State start) {
    _fish->ChangeMovability(false);
    _fish->Object().SetActive(false);
    if (_maze->LocalAngle() != 0) {
        PlayIfSet(_mazeRotationLeftSound);
        co_await Tween::TurnLocal(*_maze, 0, MazeTurnTime).Ease(Ease::Linear).TiedTo(Object());
    }
    for (std::size_t i = 0; i < _obstacles.size(); ++i)
        if ((_obstacles[i]->Angle() - start.ObstaclesAngles[i]) % 360 != 0) {
            _obstacleSounds.Play(_obstaclesRotationSounds);
            co_await _obstacles[i]->TurnTo(start.ObstaclesAngles[i]);
        }
    _fish->Object().SetActive(true);
}

Routine MmgFishmazeStage::Skip(bool /*isChained*/) {
    _state.HasCollected = _state.ReachedExit = true;
    _state.PlayerPosition = FromPlace(_winPlayerPosition);
    RaiseStateUpdateEvent();
    UpdateState(_state);
    co_await NextFrame();
    CompleteIfWon();
}

REGISTER_COMPONENT(MmgFishmazeButton);
REGISTER_COMPONENT(MmgFishmazeFishController);
REGISTER_COMPONENT(MmgFishmazeObstaclesController);
REGISTER_COMPONENT(MmgFishmazeStage);
