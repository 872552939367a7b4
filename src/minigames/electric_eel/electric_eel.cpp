#include "minigames/electric_eel/electric_eel.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/pictures.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>

namespace MG::Wires {

// ---- slots

static float WithinOneTurn(float angle) {
    const float rest = std::fmod(std::fmod(angle, 360.0f) + 360, 360.0f);
    return rest > 359.99f ? 0 : rest;
}

float SlotController::WinPosition() const { return WithinOneTurn(_winPosition); }

float SlotController::NextAngle() const { return WithinOneTurn(Object().LocalAngle() + _angle); }

Tween SlotController::TurnTo(float angle) { return Tween::TurnLocal(Object(), angle, TurnTime).TiedTo(Object()); }

void SlotController::PlayTurn() const { PlayIfSet(_rotateSound); }

void SlotController::ShowCurrent(float seconds) {
    FadeLight(_add, _currentElement->IsLive(), seconds);
    for (std::size_t i = 0; i < _contactLights.size(); ++i)
        FadeLight(_contactLights[i], _currentElement->Connectors()[i].IsConnected, seconds);
}

// ---- the state

void MgWiresController::Init() {
    _startConductor->Init(*this);
    for (const auto& target : _targetConductors) target->Init(*this);
    for (const auto& slot : _slots) slot->Init(*this);
    _presses = TellNumbers(_slots, &PointerEventsHandler::OnMouseClick, [this](int slot) {
        if (IsActiveStage()) Play(Turn(slot));
    });
}

bool MgWiresController::IsValid(const State& state) const {
    return std::ranges::all_of(state.SlotAngles, [](float angle) { return angle >= 0 && angle < 360; });
}

State MgWiresController::GetSolvedState() const {
    State state;
    for (const auto& slot : _slots) state.SlotAngles.push_back(slot->WinPosition());
    return state;
}

void MgWiresController::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _slots.size(); ++i) _slots[i]->Object().SetLocalAngle(state.SlotAngles[i]);
    StartRoutine(ShowOnceLaidOut());
}

// Contacts only touch when the whole board is there. Somebody may have left just before it was seen to be solved.
Routine MgWiresController::ShowOnceLaidOut() {
    UpdateConnections(0);
    co_await NextFrame();
    UpdateConnections(0);
    if (IsActiveStage()) CompleteIfWon();
}

long MgWiresController::CountReached() const {
    return std::ranges::count_if(_targetConductors, [](const auto& target) { return target->IsLive(); });
}

void MgWiresController::UpdateConnections(float seconds) {
    for (const auto& slot : _slots) slot->CurrentElement().SetConnected(false);
    for (const auto& target : _targetConductors) target->SetConnected(false);
    SpreadCurrent(*_startConductor);
    for (const auto& slot : _slots) slot->ShowCurrent(seconds);
    for (std::size_t i = 0; i < _targetLights.size(); ++i)
        FadeLight(_targetLights[i], _targetConductors[i]->IsLive(), seconds);
}

// ---- play

// The light follows while the next one can already be turned.
Routine MgWiresController::Turn(int slot) {
    const float angle = _state.SlotAngles[slot] = _slots[slot]->NextAngle();
    RaiseStateUpdateEvent();
    _slots[slot]->PlayTurn();
    co_await _slots[slot]->TurnTo(angle);
    const long before = CountReached();
    UpdateConnections(SlotController::TurnTime);
    if (CountReached() > before) PlayIfSet(_reachedSound);
}

Routine MgWiresController::TurnAll(State state) {
    _slots.front()->PlayTurn();  // one for all: a dozen at once would be a bang
    for (std::size_t i = 0; i < _slots.size(); ++i) _slots[i]->TurnTo(state.SlotAngles[i]);
    co_await Seconds(SlotController::TurnTime);
}

}  // namespace MG::Wires

REGISTER_COMPONENT(MG::Wires::SlotController);
REGISTER_COMPONENT(MG::Wires::MgWiresController);
