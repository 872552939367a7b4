#include "minigames/ferry/ferry.h"

#include "engine/reflection/at_least_one_type.h"
#include "engine/reflection/register.h"
#include "kits/around.h"
#include "kits/fade_look.h"
#include "kits/sounds.h"

#include <algorithm>

namespace {

constexpr float TweenTime = 0.5f;

}  // namespace

void MmgShipsDotController::SetBarred(bool isBarred) {
    ShowLook(isBarred ? _barred : _free, isBarred ? _free : _barred);
}

// ---- a pier

std::vector<MmgShipsRotatingObjController::Segment> MmgShipsRotatingObjController::Segments(int steps) const {
    std::vector<Segment> segments;
    for (const Obstacle& obstacle : _obstacles) {
        const auto& dots = obstacle.Dots;
        segments.emplace_back(dots[Around(dots, steps)].Get(), dots[Around(dots, steps + 1)].Get());
    }
    return segments;
}

int MmgShipsRotatingObjController::GetRotationDirection(int steps, Dot start, Dot end) const {
    for (const Segment& segment : Segments(steps)) {
        if (segment == Segment(start, end)) return 1;
        if (segment == Segment(end, start)) return -1;
    }
    return 0;
}

std::vector<const MmgShipsDotController*> MmgShipsRotatingObjController::GetDotsToPassBy(int steps,
                                                                                         int direction) const {
    std::vector<Dot> dots;
    for (const auto& [first, second] : Segments(steps)) dots.push_back(direction == 1 ? second : first);
    return dots;
}

// ---- the state

void MmgShipsStage::Init() {
    for (const auto& dot : _dots) dot->BeItsOwnMark();
    Gather(_movingObjects, _dots);
}

int MmgShipsStage::WinObject() const {
    const auto winner =
        std::find_if(_movingObjects.begin(), _movingObjects.end(), [](const auto& ship) { return ship->IsWinObj(); });
    return static_cast<int>(winner - _movingObjects.begin());
}

MmgShipsState MmgShipsStage::GetDefaultState() {
    State state{{}, {}, std::vector<int>(_rotatingObjects.size())};
    for (const auto& ship : _movingObjects)
        state.MovingObjectsPositions.push_back(IndexOf(_dots, ship->StartPosition()));
    return state;
}

// Whoever lies where the ferry wants to go gets its place.
MmgShipsState MmgShipsStage::GetSolvedState() const {
    State state = _state;
    int& ferry = state.MovingObjectsPositions[WinObject()];
    const int out = IndexOf(_dots, _movingObjects[WinObject()]->WinPosition());
    std::replace(state.MovingObjectsPositions.begin(), state.MovingObjectsPositions.end(), out, int(ferry));
    ferry = out;
    return state;
}

bool MmgShipsStage::IsValid(const State& state) const {
    const int turn = StepsAround();
    return IsArrangement(state.MovingObjectsPositions, static_cast<int>(_dots.size())) &&
           std::all_of(state.RotationsCounter.begin(), state.RotationsCounter.end(),
                       [turn](int steps) { return steps > -turn && steps < turn; });
}

void MmgShipsStage::ShowState(const State& state) {
    for (std::size_t i = 0; i < _movingObjects.size(); ++i) {
        SceneObject& ship = _movingObjects[i]->Object();
        PutOn(ship, PlaceLeaningOn(_dots[state.MovingObjectsPositions[i]]->Object(), ship));
    }
    for (int i = 0; i < static_cast<int>(_rotatingObjects.size()); ++i)
        Turn(i, static_cast<float>(state.RotationsCounter[i]), 0);
}

// Ships fade, piers turn back.
void MmgShipsStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    for (int i = 0; !isVisible && i < static_cast<int>(_rotatingObjects.size()); ++i) Turn(i, 0, FadeTime());
    FigureStage::SetVisibleForReset(isVisible, std::move(onComplete));
}

bool MmgShipsStage::CheckWin() {
    return _dots[_state.MovingObjectsPositions[WinObject()]] == _movingObjects[WinObject()]->WinPosition();
}

// ---- play

std::vector<int> MmgShipsStage::TargetsOf(int ship) const {
    std::vector<int> dots;
    for (const auto& dot : _dots[_state.MovingObjectsPositions[ship]]->AdjacentDots())
        if (const int index = IndexOf(_dots, dot.Get()); IndexOf(_state.MovingObjectsPositions, index) == -1)
            dots.push_back(index);
    return dots;
}

void MmgShipsStage::ShowPicked(int ship, bool isPicked) {
    FigureStage::ShowPicked(ship, isPicked);
    if (!isPicked) return;
    PlayIfSet(_clickSound);
    for (const int dot : TargetsOf(ship)) _dots[dot]->SetBarred(PushOnWay(ship, dot).blocker);
}

MmgShipsStage::Push MmgShipsStage::PushOnWay(int ship, int dot) const {
    const auto* from = _dots[_state.MovingObjectsPositions[ship]].Get();
    for (int i = 0; i < static_cast<int>(_rotatingObjects.size()); ++i)
        if (const int direction =
                _rotatingObjects[i]->GetRotationDirection(_state.RotationsCounter[i], from, _dots[dot].Get()))
            return {i, direction, WhoBlocks(ship, i, direction)};
    return {};
}

// Nobody else may lie where its arms sweep, and no other pier where they come to rest.
SceneObject* MmgShipsStage::WhoBlocks(int ship, int platform, int direction) const {
    const int steps = _state.RotationsCounter[platform];
    for (const auto* dot : _rotatingObjects[platform]->GetDotsToPassBy(steps, direction)) {
        const int other = IndexOf(_state.MovingObjectsPositions, IndexOf(_dots, dot));
        if (other != -1 && other != ship) return &_movingObjects[other]->Object();
    }
    for (const auto& [first, second] : _rotatingObjects[platform]->Segments(steps + direction))
        for (int i = 0; i < static_cast<int>(_rotatingObjects.size()); ++i)
            if (i != platform && _rotatingObjects[i]->GetRotationDirection(_state.RotationsCounter[i], first, second))
                return &_rotatingObjects[i]->Object();
    return nullptr;
}

Tween MmgShipsStage::Turn(int platform, float steps, float seconds) {
    return Tween::TurnLocal(_rotatingObjects[platform]->Object(), -steps * static_cast<float>(_rotationAngleStep),
                            seconds);
}

Routine MmgShipsStage::GoTo(int ship, int dot) {
    LetGo();
    SceneObject& object = _movingObjects[ship]->Object();
    const int from = _state.MovingObjectsPositions[ship];
    const auto [platform, direction, blocker] = PushOnWay(ship, dot);
    if (blocker) {  // both shake
        Tween::PunchAngle(*blocker, 9, TweenTime).TiedTo(Object());
        const float steps = static_cast<float>(_state.RotationsCounter[platform]);
        PlayIfSet(_blockedSound);
        ::Slide(object, PlaceLeaningOn(_dots[from]->Object(), object), TweenTime / 2).TiedTo(Object());
        co_await Turn(platform, steps + static_cast<float>(direction) / 9, TweenTime / 2).TiedTo(Object());
        co_await Turn(platform, steps, TweenTime / 2).TiedTo(Object());
        co_return;
    }

    PlayIfSet(direction == 0 ? _moveSound : _rotateSound);
    _state.MovingObjectsPositions[ship] = dot;
    if (direction != 0) {
        int& steps = _state.RotationsCounter[platform];
        steps = (steps + direction) % StepsAround();
        Turn(platform, static_cast<float>(steps), TweenTime).TiedTo(Object());
    }
    co_await ::Slide(object, PlaceLeaningOn(_dots[dot]->Object(), object), TweenTime).TiedTo(Object());
}

REGISTER_COMPONENT(MmgShipsDotController);
REGISTER_COMPONENT(MmgShipsMovingObjController);
REGISTER_COMPONENT(MmgShipsRotatingObjController);
REGISTER_COMPONENT(MmgShipsStage);
