#include "minigames/sunny_street/sunny_street.h"

#include "core/own_size.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "kits/around.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace MG::Penetration {

namespace {
constexpr float MOVE_DURATION = 0.4f;
}

// ---- the state

void MmgPenetrationStage::Init() {
    std::vector<Ref<PointerEventsHandler>> handlers;
    for (const auto& stick : _sticks) {
        _starts.push_back(stick->LocalPosition());
        handlers.emplace_back(stick->Get<PointerEventsHandler>());
        for (Component* component : stick->Components())
            if (auto* hole = dynamic_cast<BoxCollider2D*>(component)) _stickHoles.emplace_back(hole);
    }
    _presses = TellNumbers(handlers, &PointerEventsHandler::OnMouseClick,
                           [this](int stick) { Wish([this, stick] { return GoTo(stick); }); });
    Keep(_presses, TellNumbers(handlers, &PointerEventsHandler::OnBeginMouseDrag, [this](int stick) { Take(stick); }));
}

bool MmgPenetrationStage::IsValid(const State& state) const {
    return state.CurrentStick >= 0 && state.CurrentStick < static_cast<int>(_sticks.size()) &&
           std::ranges::all_of(state.SticksPositions, [this](int steps) { return IsWithinReach(steps); });
}

void MmgPenetrationStage::UpdateState(const State& state) {
    Tween::KillAllOf(_gear);
    _gear->SetActive(true);
    _gear->SetLocalPosition({GearAt(state.CurrentStick), _gear->LocalPosition().y});
    const float turned = _gear->LocalAngle() - AuthoredAngle(*_gear);  // a turn may have been broken off
    _gear->SetLocalAngle(AuthoredAngle(*_gear) + 90 * std::round(turned / 90));
    for (int i = 0; i < static_cast<int>(_sticks.size()); ++i) {
        Tween::KillAllOf(_sticks[i]);
        _sticks[i]->SetLocalPosition(PlaceOf(i, state.SticksPositions[i]));
    }
}

// It has no way back on which it could turn.
void MmgPenetrationStage::OnStartAgain() { _gear->SetLocalAngle(AuthoredAngle(*_gear)); }

float MmgPenetrationStage::GearAt(int stick) const {
    return Home({_starts[stick]}, _sticks[stick]->Parent()).For(*_gear).position.x;
}

bool MmgPenetrationStage::IsLit(const Collider2D& hole) const {
    const std::vector<Collider2D*> touched = Physics::Get().Overlapping(hole);
    return std::ranges::any_of(_bars,
                               [&](const auto& bar) { return std::ranges::find(touched, bar.Get()) != touched.end(); });
}

// Once found, a win needs no look at the holes any more.
bool MmgPenetrationStage::CheckWin() {
    if (_state.IsWon) return true;
    if (!std::ranges::all_of(_stickHoles, [this](const auto& hole) { return IsLit(*hole); })) return false;
    _state.IsWon = true;
    RaiseStateUpdateEvent();
    return true;
}

// ---- play

void MmgPenetrationStage::MoveStick(int direction) {
    Wish([this, direction] { return Lift(direction); });
}

void MmgPenetrationStage::MoveGear() {
    Wish([this] { return GoTo(Around(_sticks, _state.CurrentStick + 1)); });
}

Routine MmgPenetrationStage::Lift(int direction) {
    const int stick = _state.CurrentStick;
    PlayIfSet(direction == 1 ? _arrowUpAudio : _arrowDownAudio);
    if (!IsWithinReach(_state.SticksPositions[stick] + direction)) {
        const float nudge = _step / 4 * static_cast<float>(direction);
        co_await Tween::PunchPosition(_sticks[stick], {0, nudge, 0}, MOVE_DURATION).TiedTo(Object());
        co_return;
    }
    const float height = PlaceOf(stick, _state.SticksPositions[stick] + direction).y;
    co_await Tween::MoveLocalY(_sticks[stick], height, MOVE_DURATION).TiedTo(Object());
    _state.SticksPositions[stick] += direction;
    RaiseStateUpdateEvent();
}

Routine MmgPenetrationStage::GoTo(int stick) {
    if (stick == _state.CurrentStick) co_return;
    PlayIfSet(_moveGearAudio);
    Tween::TurnLocal(_gear, _gear->LocalAngle() + (stick == 0 ? -90 : 90), MOVE_DURATION).TiedTo(Object());
    co_await Tween::MoveLocalX(_gear, GearAt(stick), MOVE_DURATION).TiedTo(Object());
    _state.CurrentStick = stick;
    RaiseStateUpdateEvent();
}

void MmgPenetrationStage::Take(int stick) {
    if (!IsActiveStage()) return;
    _grip = _sticks[stick]->LocalPosition().y - HeightOf(stick, Input::Get().Position());
    Hold(stick);
}

void MmgPenetrationStage::Follow(int stick, Vec2 pointer) {
    const float most = _reach == 0 ? std::numeric_limits<float>::max() : _step * static_cast<float>(_reach);
    const float start = _starts[stick].y;
    _sticks[stick]->SetLocalPosition(
        {_starts[stick].x, std::clamp(HeightOf(stick, pointer) + _grip, start - most, start + most)});
}

// It snaps to the nearest step, and the gear comes after it.
Routine MmgPenetrationStage::LetGo(int stick) {
    const float way = _sticks[stick]->LocalPosition().y - _starts[stick].y;
    const int steps = static_cast<int>(std::lround(way / _step));
    if (steps != _state.SticksPositions[stick])
        PlayIfSet(steps > _state.SticksPositions[stick] ? _arrowUpAudio : _arrowDownAudio);
    _state.SticksPositions[stick] = steps;
    RaiseStateUpdateEvent();
    co_await Tween::MoveLocalY(_sticks[stick], PlaceOf(stick, steps).y, MOVE_DURATION / 4).TiedTo(Object());
    co_await GoTo(stick);
}

Routine MmgPenetrationStage::Slide(State state) {
    for (int i = 0; i < static_cast<int>(_sticks.size()); ++i)
        Tween::MoveLocalY(_sticks[i], PlaceOf(i, state.SticksPositions[i]).y, MOVE_DURATION).TiedTo(Object());
    if (state.CurrentStick != _state.CurrentStick) {
        Tween::TurnLocal(_gear, _gear->LocalAngle() - 90, MOVE_DURATION).TiedTo(Object());
        Tween::MoveLocalX(_gear, GearAt(state.CurrentStick), MOVE_DURATION).TiedTo(Object());
    }
    co_await Seconds(MOVE_DURATION);
}

}  // namespace MG::Penetration

REGISTER_COMPONENT(MG::Penetration::MmgPenetrationStage);
