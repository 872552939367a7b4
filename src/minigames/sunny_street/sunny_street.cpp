#include "minigames/sunny_street/sunny_street.h"

#include "engine/reflection/register.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>

namespace MG::Penetration {

namespace {
constexpr float MOVE_DURATION = 0.4f;
}

// ---- the state

void MmgPenetrationStage::Init() {
    for (const auto& stick : _sticks) _starts.push_back(stick->Object().LocalPosition());
    _presses = TellNumbers(_sticks, &PointerEventsHandler::OnMouseClick, [this](int stick) { Choose(stick); });
}

bool MmgPenetrationStage::IsValid(const State& state) const {
    return state.CurrentStick >= 0 && state.CurrentStick < static_cast<int>(_sticks.size()) &&
           std::ranges::all_of(state.SticksPositions, [this](int steps) { return std::abs(steps) <= _reach; });
}

void MmgPenetrationStage::UpdateState(const State& state) {
    _rattle.Complete();
    Tween::KillAllOf(_gear);
    _gear->SetLocalPosition({_starts[state.CurrentStick].x, _gear->LocalPosition().y});
    for (int i = 0; i < static_cast<int>(_sticks.size()); ++i) {
        SceneObject& stick = _sticks[i]->Object();
        Tween::KillAllOf(Ref<const Mortal>(stick));
        stick.SetLocalPosition(PlaceOf(i, state.SticksPositions[i]));
    }
}

// Where it will stand, whatever is still on its way.
bool MmgPenetrationStage::IsLit(int stick) const {
    const float lift = PlaceOf(stick, _state.SticksPositions[stick]).y;
    return std::ranges::all_of(_sticks[stick]->Object().Children(), [&](const SceneObject* hole) {
        return std::ranges::any_of(_bars, [&](const Ref<SceneObject>& bar) {
            return std::abs(lift + hole->LocalPosition().y - bar->LocalPosition().y) < _step / 2;
        });
    });
}

bool MmgPenetrationStage::CheckWin() {
    if (_state.IsWon) return true;
    for (int i = 0; i < static_cast<int>(_sticks.size()); ++i)
        if (!IsLit(i)) return false;
    return true;
}

// ---- play

void MmgPenetrationStage::Choose(int stick) {
    if (!IsActiveStage() || stick == _state.CurrentStick) return;
    _state.CurrentStick = stick;
    RaiseStateUpdateEvent();
    PlayIfSet(_moveGearAudio);
    Tween::MoveLocalX(_gear, _starts[stick].x, MOVE_DURATION).TiedTo(Object());
}

// They stand on one chain: what lifts a house lowers the next one.
void MmgPenetrationStage::MoveStick(int direction) {
    if (!IsActiveStage()) return;
    const int stick = _state.CurrentStick, next = stick + 1;
    std::vector<int> steps = _state.SticksPositions;
    steps[stick] += direction;
    if (next < static_cast<int>(_sticks.size())) steps[next] -= direction;
    if (!std::ranges::all_of(steps, [this](int step) { return std::abs(step) <= _reach; })) return Rattle(stick);
    PlayIfSet(direction > 0 ? _arrowUpAudio : _arrowDownAudio);
    _state.SticksPositions = steps;
    _state.IsWon = CheckWin();
    RaiseStateUpdateEvent();
    for (int i = stick; i <= next && i < static_cast<int>(_sticks.size()); ++i)
        Tween::MoveLocalY(_sticks[i]->Object(), PlaceOf(i, steps[i]).y, MOVE_DURATION).TiedTo(Object());
    if (_state.IsWon) Play(Arrive());
}

void MmgPenetrationStage::Rattle(int stick) {
    PlayIfSet(_stuckAudio);
    _rattle.Complete();
    _rattle = Tween::PunchAngle(_sticks[stick]->Object(), 2.5f, 0.3f).TiedTo(Object());
}

Routine MmgPenetrationStage::Arrive() { co_await Seconds(MOVE_DURATION + 0.4f); }

}  // namespace MG::Penetration

REGISTER_COMPONENT(MG::Penetration::MmgPenetrationStage);
