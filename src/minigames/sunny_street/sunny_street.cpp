#include "minigames/sunny_street/sunny_street.h"

#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "kits/around.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>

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
}

bool MmgPenetrationStage::IsValid(const State& state) const {
    return state.CurrentStick >= 0 && state.CurrentStick < static_cast<int>(_sticks.size());
}

void MmgPenetrationStage::UpdateState(const State& state) {
    Tween::KillAllOf(_gear);
    _gear->SetLocalPosition({_starts[state.CurrentStick].x, _gear->LocalPosition().y});
    for (int i = 0; i < static_cast<int>(_sticks.size()); ++i) {
        Tween::KillAllOf(_sticks[i]);
        _sticks[i]->SetLocalPosition(PlaceOf(i, state.SticksPositions[i]));
    }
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
    const float height = PlaceOf(stick, _state.SticksPositions[stick] + direction).y;
    co_await Tween::MoveLocalY(_sticks[stick], height, MOVE_DURATION).TiedTo(Object());
    _state.SticksPositions[stick] += direction;
    RaiseStateUpdateEvent();
}

Routine MmgPenetrationStage::GoTo(int stick) {
    if (stick == _state.CurrentStick) co_return;
    PlayIfSet(_moveGearAudio);
    Tween::TurnLocal(_gear, _gear->Angle() + (stick == 0 ? -90 : 90), MOVE_DURATION).TiedTo(Object());
    co_await Tween::MoveLocalX(_gear, _starts[stick].x, MOVE_DURATION).TiedTo(Object());
    _state.CurrentStick = stick;
    RaiseStateUpdateEvent();
}

Routine MmgPenetrationStage::Slide(State state) {
    for (int i = 0; i < static_cast<int>(_sticks.size()); ++i)
        Tween::MoveLocalY(_sticks[i], PlaceOf(i, state.SticksPositions[i]).y, MOVE_DURATION).TiedTo(Object());
    if (state.CurrentStick != _state.CurrentStick) {
        Tween::TurnLocal(_gear, _gear->Angle() - 90, MOVE_DURATION).TiedTo(Object());
        Tween::MoveLocalX(_gear, _starts[state.CurrentStick].x, MOVE_DURATION).TiedTo(Object());
    }
    co_await Seconds(MOVE_DURATION);
}

}  // namespace MG::Penetration

REGISTER_COMPONENT(MG::Penetration::MmgPenetrationStage);
