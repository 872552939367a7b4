#include "minigames/long_dogs/long_dogs.h"

#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>

// ---- the rules

bool Lying::Covers(Vec2 point) const {
    return std::abs(point.x - middle.x) < size.x / 2 && std::abs(point.y - middle.y) < size.y / 2;
}

bool Lying::Overlaps(const Lying& other) const {
    constexpr float Touching = 1;
    return std::abs(other.middle.x - middle.x) < (size.x + other.size.x) / 2 - Touching &&
           std::abs(other.middle.y - middle.y) < (size.y + other.size.y) / 2 - Touching;
}

Vec2 SlideTowards(const std::vector<Lying>& all, std::size_t moving, Vec2 place, Vec2 board) {
    const Lying& piece = all[moving];
    const bool isAcross = piece.way == DragDirection::Horizontal;
    const auto along = [isAcross](Vec2 v) { return isAcross ? v.x : v.y; };
    float to = std::abs(along(board) - along(piece.size)) / 2, from = -to;
    for (std::size_t i = 0; i < all.size(); ++i) {
        Lying other = all[i];  // as if it lay where it could only be beside
        (isAcross ? other.middle.x : other.middle.y) = along(piece.middle);
        if (i == moving || !other.Overlaps(piece)) continue;
        const float apart = (along(piece.size) + along(other.size)) / 2;
        if (along(all[i].middle) > along(piece.middle))
            to = std::min(to, along(all[i].middle) - apart);
        else
            from = std::max(from, along(all[i].middle) + apart);
    }
    const float reached = std::clamp(along(place), from, std::max(from, to));
    return isAcross ? Vec2{reached, piece.middle.y} : Vec2{piece.middle.x, reached};
}

// ---- the state

Lying MmgBreakinglockObject::Lies() const {
    return {Object().LocalPosition(), Object().Need<UiRect>().Size(), _dragDirection};
}

void MmgBreakinglockStage::Init() {
    for (const auto& object : _objects) {
        const Vec2 place = object->Object().LocalPosition();
        _start.Positions.push_back({place.x, place.y});
    }
    _presses = TellNumbers(_objects, &MmgBreakinglockObject::OnPressed, [this](int piece) { Take(piece); });
}

std::vector<Lying> MmgBreakinglockStage::AllAt(const State& state) const {
    std::vector<Lying> all;
    for (std::size_t i = 0; i < _objects.size(); ++i) {
        all.push_back(_objects[i]->Lies());
        all.back().middle = {state.Positions[i][0], state.Positions[i][1]};
    }
    return all;
}

bool MmgBreakinglockStage::IsValid(const State& state) const {
    for (const auto& place : state.Positions)
        if (place.size() != 2) return false;
    const std::vector<Lying> all = AllAt(state), start = AllAt(_start);
    for (std::size_t i = 0; i < all.size(); ++i) {
        const Vec2 way = all[i].middle - start[i].middle;
        const bool isAcross = all[i].way == DragDirection::Horizontal;
        const float steps = _cell > 0 ? (isAcross ? way.x : way.y) / _cell : 0;
        if ((isAcross ? way.y : way.x) != 0 || std::abs(steps - std::round(steps)) > 0.01f) return false;
        if ((SlideTowards(all, i, all[i].middle, _boardSize) - all[i].middle).Length() > 1) return false;
        for (std::size_t j = 0; j < i; ++j)
            if (all[i].Overlaps(all[j])) return false;
    }
    return true;
}

void MmgBreakinglockStage::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _objects.size(); ++i) {
        Tween::KillAllOf(Ref<const Mortal>(_objects[i]->Object()));
        _objects[i]->Object().SetLocalPosition({state.Positions[i][0], state.Positions[i][1]});
        _objects[i]->Object().SetLocalScale({1, 1, 1});
    }
}

bool MmgBreakinglockStage::CheckWin() {
    Lying target = _target->Lies();
    const auto at = std::ranges::find(_objects, _target) - _objects.begin();
    target.middle = {_state.Positions[at][0], _state.Positions[at][1]};
    return target.Covers(_winPosition->LocalPosition());
}

// ---- play

void MmgBreakinglockStage::Take(int piece) {
    if (!IsActiveStage()) return;
    PlayIfSet(_startDragSound);
    UpdateState(_state);  // whatever was let go just now
    _hold = Vec2(_objects[piece]->Object().LocalPosition()) - Input::Get().Position();
    Hold(piece);
}

void MmgBreakinglockStage::Follow(int piece, Vec2 pointer) {
    const Vec2 place = SlideTowards(AllAt(_state), piece, pointer + _hold, _boardSize);
    _objects[piece]->Object().SetLocalPosition(place);
}

Routine MmgBreakinglockStage::LetGo(int piece) {
    PlayIfSet(_endDragSound);
    const Vec2 start{_start.Positions[piece][0], _start.Positions[piece][1]};
    SceneObject& object = _objects[piece]->Object();
    Vec2 place = object.LocalPosition();
    if (_cell > 0) {
        const Vec2 steps = (place - start) * (1 / _cell);
        place = start + Vec2{std::round(steps.x), std::round(steps.y)} * _cell;
    }
    _state.Positions[piece] = {place.x, place.y};
    RaiseStateUpdateEvent();
    Tween::MoveLocal(object, place, 0.12f).TiedTo(Object());
    if (CheckWin()) co_await Seconds(0.4f);
}

void MmgBreakinglockStage::PutBack() {
    HoldStage::PutBack();
    UpdateState(_state);
}

Routine MmgBreakinglockStage::Skip(bool) {
    for (std::size_t i = 0; i < _objects.size(); ++i) {
        const Vec2 place = _objects[i]->SkipPosition();
        _state.Positions[i] = {place.x, place.y};
        Tween::MoveLocal(_objects[i]->Object(), place, 0.5f).TiedTo(Object());
    }
    RaiseStateUpdateEvent();
    co_await Seconds(0.6f);
    CompleteIfWon();
}

REGISTER_COMPONENT(MmgBreakinglockObject);
REGISTER_COMPONENT(MmgBreakinglockStage);
