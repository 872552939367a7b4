#include "minigames/long_dogs/long_dogs.h"

#include "engine/input/input_lock.h"
#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>
#include <utility>

// ---- a piece

void MmgBreakinglockObject::SetDragging(bool isDragging) {
    _isDragging = isDragging;
    SetSlim(isDragging);
    auto& body = Object().Need<Body2D>();
    body.SetKind(isDragging ? BodyKind::Dynamic : BodyKind::Static);
    body.SetGravityScale(0);
    body.Freeze(!IsAcross(), IsAcross(), true);
    body.SetVelocity({});
}

// Solid things come to rest a little apart. Where they fill whole cells, one that is led home would still bar the way
// of the next, so whatever is held takes that much less room.
void MmgBreakinglockObject::SetSlim(bool isSlim) {
    constexpr float Apart = 1.7f;
    if (std::exchange(_isSlim, isSlim) == isSlim) return;
    for (auto* box : Object().GetAllInChildren<BoxCollider2D>(Search::WithInactive)) {
        const Vec2 scale = box->Object().Scale();
        const Vec2 less = Vec2{1 / std::abs(scale.x), 1 / std::abs(scale.y)} * (2 * Apart);
        box->SetSize(isSlim ? box->Size() - less : box->Size() + less);
    }
}

void MmgBreakinglockObject::OnFixedUpdate() {
    if (!_isDragging) return;
    constexpr float Haste = 5;  // each second, so many times the way that is left
    auto& body = Object().Need<Body2D>();
    const Affine axes = body.Axes();
    const Vec2 speed = axes.InversePoint(_goal - Vec2(Object().Position())) * Haste;
    body.SetVelocity(axes.Direction(IsAcross() ? Vec2{speed.x, 0} : Vec2{0, speed.y}));
}

// ---- the state

void MmgBreakinglockStage::Init() {
    _presses = TellNumbers(_objects, &MmgBreakinglockObject::OnPressed, [this](int piece) { Take(piece); });
}

MmgBreakinglockState MmgBreakinglockStage::GetDefaultState() {
    State state;
    for (const auto& object : _objects)
        state.Positions.push_back({object->StartPosition().x, object->StartPosition().y});
    return state;
}

bool MmgBreakinglockStage::IsValid(const State& state) const {
    constexpr float Farthest = 5000;
    for (std::size_t i = 0; i < _objects.size(); ++i) {
        const List<float>& place = state.Positions[i];
        if (place.size() != 2) return false;
        const Vec2 lies{place[0], place[1]};
        const SceneObject& board = *_objects[i]->Object().Parent();
        const Vec2 seen = board.ToWorld().Direction(lies - _objects[i]->StartPosition());
        const Vec2 way = _objects[i]->Object().Need<Body2D>().Axes().InversePoint(seen);
        if ((lies - _objects[i]->SkipPosition()).Length() < 1) continue;  // a skip may lift it out
        const bool isAcross = _objects[i]->IsAcross();
        if (std::abs(isAcross ? way.y : way.x) > 1 || !(std::abs(isAcross ? way.x : way.y) < Farthest)) return false;
    }
    return true;
}

void MmgBreakinglockStage::UpdateState(const State& state) {
    _isSkipped = false;  // the whole game may begin anew
    for (std::size_t i = 0; i < _objects.size(); ++i) {
        SceneObject& object = _objects[i]->Object();
        Tween::KillAllOf(Ref<const Mortal>(object));
        _objects[i]->SetDragging(false);
        object.SetLocalPosition({state.Positions[i][0], state.Positions[i][1]});
    }
}

bool MmgBreakinglockStage::CheckWin() {
    return _isSkipped || Ref(_target->Object().GetInChildren<BoxCollider2D>())->Contains(_winPosition->Position());
}

// ---- play

void MmgBreakinglockStage::Take(int piece) {
    if (!IsActiveStage()) return;
    PlayIfSet(_startDragSound);
    _hold = Vec2(_objects[piece]->Object().Position()) - Input::Get().Position();
    _objects[piece]->SetDragging(true);
    Hold(piece);
}

// Its colliders mustn't swell, or it would be stuck between its neighbours.
SceneObject* MmgBreakinglockStage::Swells(int piece) const {
    SceneObject& object = _objects[piece]->Object();
    const auto* picture = object.GetInChildren<Drawable>();
    return picture && &picture->Object() != &object ? &picture->Object() : nullptr;
}

Routine MmgBreakinglockStage::LetGo(int piece) {
    MmgBreakinglockObject& held = *_objects[piece];
    const InputLock::Token lock = InputLock::Get().Take(this);  // the next press counts when it lies there
    if (_cell > 0) co_await Arrive(held);
    held.SetDragging(false);
    PlayIfSet(_endDragSound);
    const Vec2 place = RestingPlace(held);
    _state.Positions[piece] = {place.x, place.y};
    RaiseStateUpdateEvent();
    if (_cell > 0) co_await Tween::MoveLocal(held.Object(), place, 0.12f).TiedTo(Object());
}

// Whoever lets go early, or with a hand that isn't steady, still gets it where it was led.
Routine MmgBreakinglockStage::Arrive(const MmgBreakinglockObject& piece) {
    constexpr float Glance = 0.06f, Still = 3;
    for (float way = Still; piece.IsDragging() && way >= Still;) {
        const Vec2 before = piece.Object().Position();
        co_await Seconds(Glance);
        way = (Vec2(piece.Object().Position()) - before).Length();
    }
}

Vec2 MmgBreakinglockStage::RestingPlace(const MmgBreakinglockObject& piece) const {
    const Vec2 place = piece.Object().LocalPosition();
    if (_cell <= 0) return place;
    const Vec2 steps = (place - piece.StartPosition()) * (1 / _cell);
    return piece.StartPosition() + Vec2{std::round(steps.x), std::round(steps.y)} * _cell;
}

void MmgBreakinglockStage::PutBack() {
    HoldStage::PutBack();
    UpdateState(_state);
}

// ---- begin, end and skip

void MmgBreakinglockStage::BeginStage(Callback onComplete) {
    if (_canvasGroup) {
        _canvasGroup->SetAlpha(0);
        Tween::Fade(_canvasGroup, 1, FadeTime()).TiedTo(Object());
    }
    HoldStage::BeginStage(std::move(onComplete));
}

// Nor is it solid then: another one may lie at the same place.
void MmgBreakinglockStage::WaitUnseen() {
    if (_canvasGroup) _canvasGroup->SetAlpha(0);
    Object().SetActive(false);
}

Routine MmgBreakinglockStage::Farewell() {
    if (_canvasGroup) co_await Tween::Fade(_canvasGroup, 0, FadeTime()).TiedTo(Object());
    SkipFarewell();
}

// One after another. They are saved before, or a break would leave them half-way.
Routine MmgBreakinglockStage::Skip(bool) {
    for (std::size_t i = 0; i < _objects.size(); ++i)
        _state.Positions[i] = {_objects[i]->SkipPosition().x, _objects[i]->SkipPosition().y};
    RaiseStateUpdateEvent();
    for (const auto& object : _objects)
        co_await Tween::MoveLocal(object->Object(), object->SkipPosition(), 0.5f).TiedTo(Object());
    _isSkipped = true;
    Complete();
}

REGISTER_COMPONENT(MmgBreakinglockObject);
REGISTER_COMPONENT(MmgBreakinglockStage);
