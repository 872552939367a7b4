#include "minigames/wire_cat/wire_cat.h"

#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/acting.h"
#include "kits/lead.h"
#include "kits/places.h"
#include "kits/small_steps.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MG::Getoutofchest {

// ---- the thing and the parts of its way

void MgGetoutofchestDragable::StartDrag() {
    PlayIfSet(_startDragSound);
    _isDragging = true;
    _drag = StartRoutine(Lead(
        Object(), [this] { Follow(); },
        [this] {
            if (std::exchange(_isDragging, false)) OnDragDrop();
        }));
}

void MgGetoutofchestDragable::StopDrag() {
    _isDragging = false;
    _drag.Stop();
}

void MgGetoutofchestDragable::Follow() {
    InSmallSteps(Object().Position(), DragDropHelpMethods::GetPointerPosition(), [this](Vec2 place) {
        if (!_isDragging) return;  // its stage has stopped it on the way
        Object().SetPosition(place);
        Physics::Get().RefreshContacts();
        if (_isDragging) OnDrag();
    });
}

// Its collider may lie below it, with its looks.
static const MgGetoutofchestDragable* DragableOf(const Contact& contact) {
    return contact.other.Object().GetInParents<MgGetoutofchestDragable>(Search::WithInactive);
}

void MgGetoutofchestZone::OnTriggerEnter(const Contact& contact) {
    if (const auto* dragable = DragableOf(contact)) OnEnter(*this, *dragable);
}
void MgGetoutofchestZone::OnTriggerExit(const Contact& contact) {
    if (const auto* dragable = DragableOf(contact)) OnExit(*this, *dragable);
}

// ---- the state

void MgGetoutofchestStage::Init() {
    _dragable->OnStartDrag.Add(this, &MgGetoutofchestStage::OnStartDrag);
    _dragable->OnDrag.Add(this, &MgGetoutofchestStage::OnDrag);
    _dragable->OnDragDrop.Add(this, &MgGetoutofchestStage::OnDragDrop);
    for (const auto& zone : _zones) {
        zone->OnEnter.Add(this, &MgGetoutofchestStage::OnColliderEnter);
        zone->OnExit.Add(this, &MgGetoutofchestStage::OnColliderExit);
    }
}

// The way is always begun anew, unless it has been gone to its end.
void MgGetoutofchestStage::UpdateState(const State& state) {
    const bool isDone = std::ranges::find(state.Completed, false) == state.Completed.end();
    _dragable->StopDrag();
    const Ref<SceneObject>& place = isDone && _winPoint ? _winPoint : _startPoint;
    Appear(_dragable)->Object().SetLocalPosition(PlaceOn(*place, _dragable->Object()).position);
    for (const auto& light : _lights) Tween::Fade(light, isDone ? 1 : 0, 0);
}

// Time has stopped while it was led.
void MgGetoutofchestStage::PutBack() {
    if (!_dragable->IsDragging()) return;
    _state = GetDefaultState();
    UpdateState(_state);
}

bool MgGetoutofchestStage::CheckWin() {
    if (!_winPoint) return std::ranges::find(_state.Completed, false) == _state.Completed.end();
    const SceneObject& thing = _dragable->Object();
    return (PlaceOn(*_winPoint, thing).position - thing.LocalPosition()).Length() < _winDistance;
}

// ---- play

void MgGetoutofchestStage::OnStartDrag() {
    if (IsActiveStage() && !_dragable->IsDragging()) _dragable->StartDrag();
}

void MgGetoutofchestStage::OnDrag() {
    if (!CheckWin()) return;
    _dragable->StopDrag();
    SaveAsDone();
    Play(LightAll(0.2f));
}

void MgGetoutofchestStage::SaveAsDone() {
    _state.Completed.assign(_zones.size(), true);
    RaiseStateUpdateEvent();
}

// Another stage's may lie there, too.
void MgGetoutofchestStage::OnColliderEnter(MgGetoutofchestZone&, const MgGetoutofchestDragable& dragable) {
    if (&dragable == _dragable.Get()) ++_currentZonesCount;
}

// A reset leads it back through them: that is no way.
void MgGetoutofchestStage::OnColliderExit(MgGetoutofchestZone& zone, const MgGetoutofchestDragable& dragable) {
    if (&dragable != _dragable.Get()) return;
    --_currentZonesCount;
    if (!_dragable->IsDragging()) return;
    if (_currentZonesCount <= 0) {
        _dragable->StopDrag();
        return OnStageFailed();
    }
    const int index = IndexOf(_zones, &zone);
    if (!_state.Completed[index]) PlayIfSet(_lightSound);
    _state.Completed[index] = true;
    Tween::Fade(_lights[index], 1, 0.2f);
}

Routine MgGetoutofchestStage::LightAll(float seconds) {
    for (const auto& light : _lights) Tween::Fade(light, 1, seconds).TiedTo(Object());
    co_await Seconds(seconds);
}

Routine MgGetoutofchestStage::Skip(bool /*isChained*/) {
    const Ref<CanvasGroup> looks = CanvasGroup::Of(_dragable->Object());
    SaveAsDone();
    StartRoutine(LightAll(0.4f));
    co_await Tween::Fade(looks, 0, 0.25f);
    if (_winPoint) _dragable->Object().SetLocalPosition(PlaceOn(*_winPoint, _dragable->Object()).position);
    co_await Tween::Fade(looks, 1, 0.25f);
    Complete();
}

}  // namespace MG::Getoutofchest

REGISTER_COMPONENT(MG::Getoutofchest::MgGetoutofchestDragable);
REGISTER_COMPONENT(MG::Getoutofchest::MgGetoutofchestZone);
REGISTER_COMPONENT(MG::Getoutofchest::MgGetoutofchestStage);
