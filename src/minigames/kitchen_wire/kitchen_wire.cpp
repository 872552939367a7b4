#include "minigames/kitchen_wire/kitchen_wire.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "minigames/framework/mg_manager.h"

#include <algorithm>

namespace MG::Distractingmachine {

void TargetController::ShowStatus(bool state, float seconds) {
    for (const auto& image : {_conductorImage, _targetImage}) FadeLight(image, state && IsLive(), seconds);
}

void SlotController::SetAdd(bool isOn, float seconds) const {
    if (!_add) return;
    ObjectWith(*_add).SetAsLastSibling();
    FadeLight(_add, isOn, seconds);
}

void SlotController::OnPointerClick(const PointerEvent& event) {
    PlayIfSet(_selectSound);
    PointerEventsHandler::OnPointerClick(event);
}

void SlotController::OnBeginDrag(const PointerEvent& event) {
    PlayIfSet(_selectSound);
    PointerEventsHandler::OnBeginDrag(event);
}

// ---- the state

void MgDistractingmachineController::Init() {
    for (const auto& slot : _slots) _elements.emplace_back(slot->CurrentElement());
    Swapping::Init();
    _startConductor->Init(*this);
    for (const auto& lamp : _otherConductors) lamp->Init(*this);
    for (const auto& element : _elements) element->Init(*this);
}

void MgDistractingmachineController::ShowState(const State& state) {
    Swapping::ShowState(state);
    Appear(_startConductor);
    for (const auto& lamp : _otherConductors) Appear(lamp);
    for (const auto& element : _elements) Appear(element);
    for (int i = 0; i < static_cast<int>(_slots.size()); ++i) _slots[i]->SetAdd(i == _pickedSlot, 0);
    Darken(0);
    const auto* game = Object().GetInParents<MgManager>(Search::WithInactive);
    if (game && game->IsMgWon()) LightLamps(0);
}

// Nothing is live but while the button is tried.
bool MgDistractingmachineController::CheckWin() {
    return std::ranges::all_of(_otherConductors, [](const auto& lamp) { return lamp->IsLive(); });
}

// ---- play

Routine MgDistractingmachineController::ShowPicked(int element, bool isPicked) {
    _slots[PlaceOf(element)]->SetAdd(isPicked);
    co_return;
}

// The second one shines for a moment, too.
Routine MgDistractingmachineController::Exchange(int first, int second) {
    const auto &from = _slots[PlaceOf(first)], &to = _slots[PlaceOf(second)];
    to->SetAdd(true);
    co_await Seconds(SlotController::LightTime);
    to->SetAdd(false);
    from->SetAdd(false);
    co_await Seconds(SlotController::LightTime);
    PlayIfSet(_swapSound);
    co_await Swapping::Exchange(first, second);
}

void MgDistractingmachineController::OnButtonPressed() {
    if (IsActiveStage()) Play(Test());
}

void MgDistractingmachineController::PutDown() {
    const int chosen = Picked();
    LetGo();
    if (chosen != -1) StartRoutine(ShowPicked(chosen, false));
}

Routine MgDistractingmachineController::Test() {
    PlayIfSet(_testSound);
    SpreadCurrent(*_startConductor);
    Show(true, TargetController::TWEEN_TIME);
    co_await Seconds(2 * TargetController::TWEEN_TIME);
    if (CheckWin()) co_return PutDown();
    PlayIfSet(_failSound);
    Darken(TargetController::TWEEN_TIME);
    co_await Seconds(TargetController::TWEEN_TIME);
}

void MgDistractingmachineController::Show(bool isOn, float seconds) {
    _startConductor->ShowStatus(isOn, seconds);
    for (const auto& lamp : _otherConductors) lamp->ShowStatus(isOn, seconds);
    for (std::size_t i = 0; i < _sparks.size(); ++i) FadeLight(_sparks[i], isOn && _elements[i]->IsLive(), seconds);
}

void MgDistractingmachineController::Darken(float seconds) {
    Show(false, seconds);
    _startConductor->SetConnected(false);
    for (const auto& lamp : _otherConductors) lamp->SetConnected(false);
    for (const auto& element : _elements) element->SetConnected(false);
}

void MgDistractingmachineController::LightLamps(float seconds) {
    _startConductor->SetConnected(true);
    for (const auto& lamp : _otherConductors) lamp->SetConnected(true);
    Show(true, seconds);
}

// The lamps light up, whatever lies between them.
Routine MgDistractingmachineController::Skip(bool /*isChained*/) {
    co_await NextFrame();
    PutDown();
    LightLamps(TargetController::TWEEN_TIME);
    co_await Seconds(2 * TargetController::TWEEN_TIME);
    CompleteIfWon();
}

}  // namespace MG::Distractingmachine

REGISTER_COMPONENT(MG::Distractingmachine::TargetController);
REGISTER_COMPONENT(MG::Distractingmachine::SlotController);
REGISTER_COMPONENT(MG::Distractingmachine::MgDistractingmachineController);
