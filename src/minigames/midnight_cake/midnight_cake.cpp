#include "minigames/midnight_cake/midnight_cake.h"

#include "engine/base/random.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/presses.h"

#include <algorithm>

namespace MG::Traps {

// ---- the evening

void MgTrapDragDropStage::Init() {
    for (const DragableProperties& trap : _dragables) trap.Dragable->SetStage(*this);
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
    for (int i = 0; i < static_cast<int>(_dragables.size()); ++i) {
        const DragableProperties& trap = _dragables[i];
        trap.Dragable->Lay();
        PutOn(trap.Dragable->Object(), trap.Dragable->Home());
        trap.Dragable->Object().SetActive(!IsUsedUp(i));
        for (std::size_t zone = 0; zone < trap.Zones.size(); ++zone)
            Tween::Fade(trap.Zones[zone].Laid, state.Completed[i][zone] ? 1 : 0, 0);
    }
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
    _dragables[GetDragableId(piece)].OnStartDragAudio.PlayRandomClip();
}

int MgTrapDragDropStage::GetCorrectDropZoneId(int trap) const {
    const std::vector<DropZoneBase*> touched = _dragables[trap].Dragable->Intersections();
    const auto& zones = _dragables[trap].Zones;
    for (int i = 0; i < static_cast<int>(zones.size()); ++i)
        if (!_state.Completed[trap][i] && std::ranges::find(touched, zones[i].Zone.Get()) != touched.end()) return i;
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
    laid.OnLaidAudio.PlayRandomClip();
    if (IsUsedUp(trap)) laid.Dragable->Object().SetActive(false);
    co_await Tween::Fade(laid.Zones[zone].Laid, 1, 0.3f).TiedTo(Object());
    if (!IsUsedUp(trap)) co_await MoveDraggableToStart(trap);
}

Routine MgTrapDragDropStage::MoveDraggableToStart(int trap) {
    const MgTrapsDragable& piece = *_dragables[trap].Dragable;
    const float way = (piece.Home().position - piece.Object().LocalPosition()).Length();
    co_await SendTo(piece.Object(), piece.Home(), way / _speed).TiedTo(Object());
}

// ---- the morning after

void MgTrapsInterimStage::Init() {
    for (const auto& button : _buttons) _places.push_back(button->Object().LocalPosition());
    for (const auto& guest : _guests) _seats.push_back(*guest->Parent());
    _presses =
        TellNumbers(_buttons, &PointerEventsHandler::OnMouseClick, [this](int button) { Press(*_buttons[button]); });
}

void MgTrapsInterimStage::UpdateState(const InterimState& state) {
    _correctButtonPushed = false;
    for (std::size_t i = 0; i < _buttons.size(); ++i) {
        SceneObject& chair = _buttons[i]->Object();
        Tween::KillAllOf(chair);
        chair.SetLocalPosition(_places[state.Places[i]]);
        chair.SetLocalAngle(0);
        _guests[state.Guests[i]]->SetParent(_seats[i].Get());
        _guests[state.Guests[i]]->SetLocalPosition({});
    }
    FadeAll(1, 0);
}

Tween MgTrapsInterimStage::FadeAll(float alpha, float seconds) const {
    Tween last;
    for (const auto& chair : _buttons)
        last = Tween::Fade(chair->Object().Get<CanvasGroup>(), alpha, seconds).TiedTo(Object());
    return last;
}

// He gets up like the others, and his chair comes along.
Routine MgTrapsInterimStage::DoNext(const Component& button) {
    _clickSound.PlayRandomClip();
    _correctButtonPushed = true;
    SceneObject& culprit = button.Object();
    for (int i = 0; i < 3; ++i) {
        _foundSound.PlayRandomClip();
        co_await Tween::JumpLocal(culprit, culprit.LocalPosition(), 60, 1, 0.45f).TiedTo(Object());
    }
}

// Neither the same place nor the same face is to blame twice, so it doesn't help to press them one after the other.
void MgTrapsInterimStage::SitDownAnew(int accused) {
    const int place = _state.Places[accused], guest = _state.Guests[accused], former = _state.Guests[_correctButtonId];
    do {
        Random::Get().Shuffle(_state.Places);
        Random::Get().Shuffle(_state.Guests);
    } while (_state.Places[_correctButtonId] == place || _state.Guests[_correctButtonId] == guest ||
             _state.Guests[_correctButtonId] == former);
    RaiseStateUpdateEvent();
}

Routine MgTrapsInterimStage::Miss(const Component& button) {
    _clickSound.PlayRandomClip();
    SitDownAnew(IndexOf(_buttons, static_cast<const PointerEventsHandler*>(&button)));
    _failSound.PlayRandomClip();
    co_await Tween::PunchAngle(button.Object(), 7, 0.6f).TiedTo(Object());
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
