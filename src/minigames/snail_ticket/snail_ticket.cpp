#include "minigames/snail_ticket/snail_ticket.h"

#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "kits/lead.h"
#include "kits/places.h"
#include "kits/small_steps.h"
#include "kits/sounds.h"

namespace MG::Gettingaccesscard {

// ---- the ticket and its way

void MmgGettingaccesscardItem::OnPointerDown(const PointerEvent&) {
    _startDeltaCursorPosition = DragDropHelpMethods::GetPointerPosition() - Object().Position();
    PlayIfSet(_startDragSound);
    _stage->StartDrag(*this);
}

float MmgGettingaccesscardItem::UpdateObjectPosition() {
    if (Input::Get().WasPressed()) _startDeltaCursorPosition = {};  // beside it: that is where it is to go itself
    const Vec2 position = Object().Position();
    const Vec2 way = DragDropHelpMethods::GetPointerPosition() - _startDeltaCursorPosition - position;
    const float share = std::min(Clock::Get().Delta() * _moveSpeed, 1.0f);  // or it would swing on slow machines
    bool isOnWay = true;
    InSmallSteps(position, position + way * share, [&](Vec2 place) {
        if (!isOnWay) return;
        Object().SetPosition(place);
        Physics::Get().RefreshContacts();
        isOnWay = InsideZoneCounter > 0;
    });
    return way.Length();
}

void MmgGettingaccesscardZone::Count(const Contact& contact, int change) {
    if (auto* item = contact.other.Object().Get<MmgGettingaccesscardItem>()) item->InsideZoneCounter += change;
}

// ---- the state

State MmgGettingaccesscardStage::GetDefaultState() {
    const Vec2 start = PlaceOn(*_startPoint, _item->Object()).position;
    return {{}, start.x, start.y};
}

void MmgGettingaccesscardStage::UpdateState(const State& state) {
    _drag.Stop();
    _currentDraggableObject = nullptr;
    _item->Init(*this);  // the former stage may have led it along another slit
    _item->Object().SetLocalPosition({state.ItemPositionX, state.ItemPositionY});
}

// Wherever the slit lies: the ticket is on the same screen as its start.
bool MmgGettingaccesscardStage::IsValid(const State& state) const {
    const Vec2 start = PlaceOn(*_startPoint, _item->Object()).position;
    const Vec2 way = Vec2{state.ItemPositionX, state.ItemPositionY} - start;
    return std::abs(way.x) < 1366 && std::abs(way.y) < 768;
}

bool MmgGettingaccesscardStage::CheckWin() {
    const SceneObject& ticket = _item->Object();
    return (PlaceOn(*_winPoint, ticket).position - ticket.LocalPosition()).Length() < _winDistance;
}

// ---- play

void MmgGettingaccesscardStage::StartDrag(MmgGettingaccesscardItem& item) {
    if (!IsActiveStage() || _currentDraggableObject) return;
    _currentDraggableObject = item;
    _drag = StartRoutine(Lead(
        item.Object(), [this] { UpdateObjectPosition(); }, [this] { OnStopDrag(); }, item.DragType));
}

void MmgGettingaccesscardStage::UpdateObjectPosition() {
    if (!_currentDraggableObject) return;
    const float way = _currentDraggableObject->UpdateObjectPosition();
    if (_item->InsideZoneCounter < 1 || way > _maxMouseDeltaPosition * Object().Scale().y) {
        OnStopDrag();
        OnStageFailed();
    } else if (CheckWin()) {
        OnStopDrag();
        Complete();
    }
}

void MmgGettingaccesscardStage::OnStopDrag() {
    if (!_currentDraggableObject) return;
    _drag.Stop();
    _currentDraggableObject = nullptr;
    const Vec2 place = _item->Object().LocalPosition();
    _state.ItemPositionX = place.x;
    _state.ItemPositionY = place.y;
    RaiseStateUpdateEvent();
}

Routine MmgGettingaccesscardStage::Skip(bool /*isChained*/) {
    const Vec2 goal = PlaceOn(*_winPoint, _item->Object()).position;
    ChangeTo({{}, goal.x, goal.y});
    co_await NextFrame();
    CompleteIfWon();
}

}  // namespace MG::Gettingaccesscard

REGISTER_COMPONENT(MG::Gettingaccesscard::MmgGettingaccesscardItem);
REGISTER_COMPONENT(MG::Gettingaccesscard::MmgGettingaccesscardZone);
REGISTER_COMPONENT(MG::Gettingaccesscard::MmgGettingaccesscardStage);
