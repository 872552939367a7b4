#include "kits/value_events.h"

#include "core/drag_drop_help_methods.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "kits/base_drag_n_drop.h"
#include "kits/close_up.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/pointer_input.h"

#include <algorithm>

// ---- the handle

void SlideEvent::OnPointerDown(const PointerEvent&) {
    _travel.Kill();
    _isSliding = true;
    _hasSlid = false;
}

void SlideEvent::OnDrag(const PointerEvent&) {
    if (!_isSliding) return;
    _hasSlid = true;
    _value = MoveTo(AuthoredWorld(Object()).InversePoint(DragDropHelpMethods::GetPointerPosition()));
    if (_value == 0 || _value == AtEnd) TellChange();
}

// A mere press sends it to its other end.
void SlideEvent::OnPointerUp(const PointerEvent&) {
    if (!std::exchange(_isSliding, false)) return;
    if (_hasSlid) return TellChange();
    const Vec2 place = AuthoredWorld(Object()).InversePoint(Object().Position());
    _travel =
        Tween::Range(this, place, _value > 0.5f ? _start : _end, 0.4f, [this](Vec2 place) { _value = MoveTo(place); })
            .TiedTo(Object())
            .OnComplete([this] { TellChange(); });
}

// The steps of its other end may have no counterpart at this one.
void SlideEvent::SetValue(float newValue, std::function<void()> onComplete, bool isLoading) {
    _travel.Kill();
    if (isLoading && newValue < 0.1f) _onSlideToEnd.Undo();
    if (isLoading && newValue > Done) _onSlideToStart.Undo();
    MoveTo(Lerp(_start, _end, newValue));
    _value = _told = newValue;
    OnValueChange(std::move(onComplete));
}

void SlideEvent::SetInput(bool isOpen) { SetInputStepMethods::SetInput(Object(), isOpen); }

// Along the longer side of its way, whatever the pointer does on the other one. Near an end it counts as there.
float SlideEvent::MoveTo(Vec2 place) {
    const Vec2 way = _end - _start, done = place - _start;
    const float share = std::clamp(std::abs(way.x) > std::abs(way.y) ? done.x / way.x : done.y / way.y, 0.0f, 1.0f);
    Object().SetPosition(AuthoredWorld(Object()).Point(Lerp(_start, _end, share)));
    const float shown = share < NearEnd ? 0 : share > 1 - NearEnd ? AtEnd : share;
    if (const auto slide = _animator ? _animator->FindClip("slide") : Asset<AnimationClip>())
        slide->Sample(_animator->Object(), shown * slide->length);
    return shown;
}

// Once for each value.
void SlideEvent::TellChange() {
    if (std::exchange(_told, _value) == _value) return;
    OnChangeValue(*this);
    OnValueChange([] {});
}

void SlideEvent::OnValueChange(std::function<void()> onComplete) {
    if (_value < 0.1f)
        Executor::Execute(_onSlideToStart, nullptr, std::move(onComplete));
    else if (_value > Done)
        Executor::Execute(_onSlideToEnd, nullptr, std::move(onComplete));
    else
        onComplete();
}

namespace MG::MgDifferenberdhouses {

// ---- the state

void MgDifferenberdhouses::Init() {
    for (const auto& object : _eventObjects) {
        auto* event = object ? object->Get<IEventBase>() : nullptr;
        if (!event) {
            Report::Error(Object().Path() + " lists an event that isn't one");
            continue;
        }
        _events.push_back(event);
        event->Init();
        event->OnChangeValue.Add(this, &MgDifferenberdhouses::OnUpdateState);
    }
}

void MgDifferenberdhouses::UpdateState(const State&) {
    _loadRoutine.Stop();
    _loadRoutine = StartRoutine(LoadRoutine());
}

void MgDifferenberdhouses::PutBack() {
    if (BaseDragNDrop::IsDragging()) UpdateState(_state);
}

Routine MgDifferenberdhouses::LoadRoutine() {
    for (std::size_t i = 0; i < _events.size(); ++i) co_await SetValue(i, _state.Events[i], true);
    for (IEventBase* event : _events) event->OnAllLoaded();
    CompleteIfWon();
}

// Its steps may take a while.
Routine MgDifferenberdhouses::SetValue(std::size_t event, float value, bool isLoading) {
    const auto isDone = std::make_shared<bool>(false);
    const std::function<void()> done = [isDone] { *isDone = true; };
    _events[event]->SetValue(value, done, isLoading);
    const bool& ended = *isDone;
    co_await Until([&ended] { return ended; });
}

bool MgDifferenberdhouses::CheckWin() {
    return std::all_of(_events.begin(), _events.end(),
                       [](const auto* event) { return event->GetValue() >= IEventBase::Done; });
}

void MgDifferenberdhouses::OnUpdateState(IEventBase& current) {
    _state.Events[std::find(_events.begin(), _events.end(), &current) - _events.begin()] = current.GetValue();
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

// ---- reset and skip

void MgDifferenberdhouses::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible)
        onComplete();
    else
        StartRoutine(ResetRoutine(std::move(onComplete)));
}

// What was done last is undone first.
Routine MgDifferenberdhouses::ResetRoutine(Callback onComplete) {
    for (std::size_t i = _events.size(); i-- > 0;)
        if (_state.Events[i] > IEventBase::Done) co_await SetValue(i, 0, false);
    onComplete();
}

Routine MgDifferenberdhouses::Skip(bool) {
    std::fill(_state.Events.begin(), _state.Events.end(), 1.0f);
    RaiseStateUpdateEvent();
    for (std::size_t i = 0; i < _events.size(); ++i) co_await SetValue(i, 1, false);
    CompleteIfWon();
}

REGISTER_COMPONENT(MgDifferenberdhouses);

}  // namespace MG::MgDifferenberdhouses

REGISTER_COMPONENT(SlideEvent);
