#include "minigames/jar_snake/jar_snake.h"

#include "engine/animation/path.h"
#include "engine/reflection/register.h"
#include "kits/edge.h"

#include <algorithm>

// ---- the state

void MgMemoriesStage::Init() {
    if (_piecesLayer) _piecesLayer->SetActive(true);  // it may have waited for that
    for (const auto& piece : _memoryPieces) {
        if (_piecesLayer) piece->Object().SetParent(_piecesLayer.Get());
        if (_dragLayer) piece->SetDragLayer(_dragLayer);
    }
    Base::Init();
}

bool MgMemoriesStage::IsValid(const State& state) const {
    std::vector<int> points = state.PiecesState;
    const auto waiting = std::erase(points, -1);
    if (!IsArrangement(points, static_cast<int>(_points.size()))) return false;
    // Until the last one has come the middle is empty, and those before it stand without a gap.
    std::ranges::sort(points);
    for (std::size_t i = 0; i < points.size(); ++i)
        if (points[i] != static_cast<int>(i) + (waiting > 0 ? 1 : 0)) return false;
    return true;
}

// ---- play

void MgMemoriesStage::OnTaken(MemoryPiece& piece) {
    piece.PlayClick();
    if (_avalibleRect) StartRoutine(DropBeyond(_avalibleRect->WorldBox(), piece));
}

void MgMemoriesStage::Drop(SlotPiece& dropped) {
    auto& piece = static_cast<MemoryPiece&>(dropped);
    piece.Lay();
    piece.PlayDrop();
    const SceneObject& target = _dropArea ? *_dropArea : *_points[0];
    const float way = (piece.Object().Position() - target.Position()).Length();
    const bool isMissed =
        way >= REACH * Object().Scale().y || (_avalibleRect && !_avalibleRect->Contains(piece.Object().Position()));
    Play(isMissed ? Fly(piece, -1, _timeOfFly) : MovePiecesInSpiral(IndexOf(_memoryPieces, &piece)));
}

Routine MgMemoriesStage::MovePiecesInSpiral(int current) {
    const std::vector<int> before = _state.PiecesState;
    const bool isLast = std::ranges::count(before, -1) == 1;
    Put(current, isLast ? 0 : 1);
    if (!isLast)
        for (int i = 0; i < static_cast<int>(before.size()); ++i)
            if (before[i] != -1) Put(i, before[i] + 1);
    RaiseStateUpdateEvent();

    if (!isLast)
        for (int i = 0; i < static_cast<int>(before.size()); ++i)
            if (before[i] != -1) MoveOut(i, before[i]);
    if (isLast && _dropArea) {
        MemoryPiece& piece = *_memoryPieces[current];
        const Place middle{PlaceOn(*_dropArea, piece.Object()).position, piece.Lean()};
        co_await SendTo(piece.Object(), middle, _timeOfFly).TiedTo(Object());
    } else {
        co_await Fly(*_memoryPieces[current], SlotOf(current), _timeOfFly);
    }
    if (IsLost()) OnStageFailed();
}

// In a bow that keeps to the spiral.
Tween MgMemoriesStage::MoveOut(int piece, int from) {
    SceneObject& object = _memoryPieces[piece]->Object();
    const Vec3 begin = _points[from]->Position(), end = _points[from + 1]->Position();
    if (!_isWithWaypoints) return Tween::Move(object, end, _timeOfFly).TiedTo(Object());
    const Vec3 over = _waypoints[from - 1]->Position();
    const float length = (end - begin).Length(), own = Object().Scale().y;
    const Vec3 along = length > 0.00001f ? (end - begin) * (own / length) : Vec3(), aside{-along.y, along.x, 0};
    const Path way{.type = PathType::CubicBezier,
                   .points = {over, begin + aside * 20, over - along * 100, end, over + along * 100, end + aside * 20}};
    return Tween::Follow(object, way, _timeOfFly).TiedTo(Object());
}

// ---- home, and solved

Routine MgMemoriesStage::MoveHome(float seconds) {
    RoutineHandle last;
    for (const auto& piece : _memoryPieces) last = StartRoutine(Fly(*piece, -1, seconds));
    co_await last;
}

Routine MgMemoriesStage::ShakeHome() {
    for (const auto& piece : _memoryPieces)
        Tween::ShakePosition(piece->Object(), {3, 3, 0}, SHAKE_TIME).TiedTo(Object());
    co_await Seconds(SHAKE_TIME);
    co_await MoveHome(SHAKE_TIME);
}

Routine MgMemoriesStage::Skip(bool) {
    if (IndexOf(_state.PiecesState, 1) != -1) co_await MoveHome(_timeOfFly);
    _state.PiecesState = InOrder(_memoryPieces.size());
    RaiseStateUpdateEvent();
    for (int i = 0; i < static_cast<int>(_memoryPieces.size()); ++i) co_await Fly(*_memoryPieces[i], i, SKIP_TIME);
    CompleteIfWon();
}

REGISTER_COMPONENT(MemoryPiece);
REGISTER_COMPONENT(MgMemoriesStage);
