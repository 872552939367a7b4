#include "minigames/midnight_cake/midnight_cake.h"

#include "core/own_size.h"
#include "engine/base/random.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/pictures.h"
#include "kits/presses.h"

#include <algorithm>

namespace MG::Traps {

// ---- the evening

void MgTrapsDragable::ShowFocus(bool isShown, float seconds) const {
    if (_focusImage) FadeLight(_focusImage, isShown, seconds);
}

void MgTrapDragDropStage::Init() {
    for (const DragableProperties& trap : _dragables) {
        trap.Dragable->SetStage(*this);
        trap.Dragable->ShowFocus(false, 0);
    }
}

TrapsState MgTrapDragDropStage::WithAll(bool isCompleted) const {
    TrapsState state;
    for (const DragableProperties& trap : _dragables) state.Completed.emplace_back(trap.Zones.size(), isCompleted);
    return state;
}

bool MgTrapDragDropStage::IsUsedUp(int trap) const { return !std::ranges::count(_state.Completed[trap], false); }

bool MgTrapDragDropStage::CheckWin() {
    for (int trap = 0; trap < static_cast<int>(_dragables.size()); ++trap)
        if (!IsUsedUp(trap)) return false;
    return true;
}

void MgTrapDragDropStage::UpdateState(const TrapsState& state) {
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    for (std::size_t trap = 0; trap < _dragables.size(); ++trap)
        for (std::size_t zone = 0; zone < _dragables[trap].Zones.size(); ++zone)
            if (!state.Completed[trap][zone]) _dragables[trap].Zones[zone].OnCorrectDropSteps.Undo();
    for (int i = 0; i < static_cast<int>(_dragables.size()); ++i) {
        const DragableProperties& trap = _dragables[i];
        trap.Dragable->LieAtHome();
        trap.Dragable->Object().SetActive(!IsUsedUp(i));
        ShowShadow(i, !IsUsedUp(i));
        for (std::size_t zone = 0; zone < trap.Zones.size(); ++zone) {
            trap.Zones[zone].Zone->Object().SetActive(!state.Completed[i][zone]);
            if (state.Completed[i][zone]) trap.Zones[zone].OnCorrectDropSteps.Show();
        }
    }
}

void MgTrapDragDropStage::ShowShadow(int trap, bool isShown) const { ShowIfSet(_dragables[trap].Shadow, {}, isShown); }

void MgTrapDragDropStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (_isNeedAnimateReset)
        StageShell::SetVisibleForReset(isVisible, std::move(onComplete));
    else
        onComplete();
}

void MgTrapDragDropStage::OnReset() {
    for (const DragableProperties& trap : _dragables)
        for (const ZoneProperties& zone : trap.Zones)
            if (const auto* pressed = zone.Zone->Object().Get<MgTrapsZone>()) pressed->TakeBack();
}

void MgTrapDragDropStage::PutBack() {
    if (BaseDragNDrop::IsDragging()) UpdateState(_state);
}

int MgTrapDragDropStage::GetDragableId(const SlotPiece& piece) const {
    const auto isIt = [&piece](const DragableProperties& trap) { return trap.Dragable.Get() == &piece; };
    return static_cast<int>(std::ranges::find_if(_dragables, isIt) - _dragables.begin());
}

void MgTrapDragDropStage::Take(SlotPiece& piece) {
    if (!IsActiveStage() || !BaseDragNDrop::StartDrag(piece)) return;
    piece.Lift();
    static_cast<MgTrapsDragable&>(piece).ShowFocus(false);
    ShowShadow(GetDragableId(piece), false);
    _dragables[GetDragableId(piece)].OnStartDragAudio.PlayRandomClip();
}

int MgTrapDragDropStage::GetCorrectDropZoneId(int trap) const {
    const Box own = _dragables[trap].Dragable->Object().Need<Collider2D>().Bounds();
    const auto& zones = _dragables[trap].Zones;
    for (int i = 0; i < static_cast<int>(zones.size()); ++i)
        if (!_state.Completed[trap][i] && zones[i].Zone->Bounds().Overlaps(own)) return i;
    return -1;
}

void MgTrapDragDropStage::Drop(SlotPiece& piece) {
    const int trap = GetDragableId(piece), zone = GetCorrectDropZoneId(trap);
    piece.Lay();
    if (zone == -1) return Play(MoveDraggableToStart(trap));
    _state.Completed[trap][zone] = true;
    RaiseStateUpdateEvent();
    Play(Lay(trap, zone));
}

Routine MgTrapDragDropStage::Lay(int trap, int zone) {
    const DragableProperties& laid = _dragables[trap];
    const RoutineHandle steps = RunSteps(laid.Zones[zone].OnCorrectDropSteps);
    laid.Zones[zone].Zone->Object().SetActive(false);
    if (IsUsedUp(trap))
        laid.Dragable->Object().SetActive(false);
    else
        co_await MoveDraggableToStart(trap);
    co_await steps;
}

Routine MgTrapDragDropStage::MoveDraggableToStart(int trap) {
    MgTrapsDragable& piece = *_dragables[trap].Dragable;
    const float way = (piece.Home().position - piece.Object().LocalPosition()).Length();
    co_await SendTo(piece.Object(), piece.Home(), way / _speed).TiedTo(Object());
    piece.LieAtHome();
    ShowShadow(trap, true);
}

void MgTrapDragDropStage::SkipFarewell() {
    for (const DragableProperties& trap : _dragables)
        for (const ZoneProperties& zone : trap.Zones) ShowSteps(zone.OnCorrectDropSteps);
}

// ---- the morning after

void MgTrapsInterimStage::Init() {
    for (const auto& button : _buttons) _places.emplace_back(button->Object());
    for (const auto& guest : _guests) _seats.emplace_back(*guest);
    _presses =
        TellNumbers(_buttons, &PointerEventsHandler::OnMouseClick, [this](int button) { Press(*_buttons[button]); });
}

InterimState MgTrapsInterimStage::GetDefaultState() {
    return {{}, List<bool>(_buttons.size(), true), InOrder(_buttons.size()), InOrder(_guests.size())};
}

void MgTrapsInterimStage::UpdateState(const InterimState& state) {
    _correctButtonPushed = false;
    for (std::size_t i = 0; i < _buttons.size(); ++i) {
        SceneObject& button = _buttons[i]->Object();
        button.SetActive(state.ActiveButtons[i]);
        if (_guests.empty()) {
            Tween::Fade(OwnPicture(button), state.ActiveButtons[i] ? 1 : 0, 0);
            continue;
        }
        Tween::KillAllOf(button);
        button.SetLocalPosition(_places[state.Places[i]].For(button).position);
        button.SetLocalAngle(AuthoredAngle(button));
        SceneObject& guest = *_guests[state.Guests[i]];
        guest.SetParent(_seats[i].holder.Get());
        guest.SetLocalPosition(_seats[i].place.position);
    }
    if (!_guests.empty()) FadeAll(1, 0);
}

Tween MgTrapsInterimStage::FadeAll(float alpha, float seconds) const {
    Tween last;
    for (const auto& chair : _buttons)
        last = Tween::Fade(CanvasGroup::Of(chair->Object()), alpha, seconds).TiedTo(Object());
    return last;
}

Routine MgTrapsInterimStage::DoNext(const Component&) {
    _clickSound.PlayRandomClip();
    _correctButtonPushed = true;
    co_return;
}

Routine MgTrapsInterimStage::Miss(const Component& button) {
    _clickSound.PlayRandomClip();
    RunSteps(FailSteps);
    const int accused = IndexOf(_buttons, static_cast<const PointerEventsHandler*>(&button));
    if (!_guests.empty()) co_return co_await BringAnotherMorning(accused);
    _state.ActiveButtons[accused] = false;
    RaiseStateUpdateEvent();
    co_await Tween::Fade(OwnPicture(button.Object()), 0, 0.2f).TiedTo(Object());
    button.Object().SetActive(false);
}

// Neither the same place nor the same face is to blame twice, so it doesn't help to press them one after the other.
void MgTrapsInterimStage::SitDownAnew(int accused) {
    const int place = _state.Places[accused], guest = _state.Guests[accused], former = _state.Guests[_correctButtonId];
    do {
        Random::Get().Shuffle(_state.Places);
        Random::Get().Shuffle(_state.Guests);
    } while (_state.Places[_correctButtonId] == place || _state.Guests[_correctButtonId] == guest ||
             (_guests.size() > 2 && _state.Guests[_correctButtonId] == former));
    RaiseStateUpdateEvent();
}

Routine MgTrapsInterimStage::BringAnotherMorning(int accused) {
    SitDownAnew(accused);
    co_await Tween::PunchAngle(_buttons[accused]->Object(), 7, 0.6f).TiedTo(Object());
    co_await FadeAll(0, 0.5f);
    UpdateState(_state);
    FadeAll(0, 0);
    co_await FadeAll(1, 0.5f);
}

Routine MgTrapsInterimStage::Skip(bool) {
    co_await NextFrame();
    _correctButtonPushed = true;
    CompleteIfWon();
}

}  // namespace MG::Traps

REGISTER_COMPONENT(MG::Traps::MgTrapsZone);
REGISTER_COMPONENT(MG::Traps::MgTrapsDragable);
REGISTER_COMPONENT(MG::Traps::MgTrapDragDropStage);
REGISTER_COMPONENT(MG::Traps::MgTrapsInterimStage);
