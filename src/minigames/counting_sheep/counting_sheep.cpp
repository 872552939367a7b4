#include "minigames/counting_sheep/counting_sheep.h"

#include "engine/animation/animator.h"
#include "engine/reflection/register.h"
#include "engine/ui/graphic.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"

namespace MG::RoadToParis {

// ---- the track

Path MmgRoadToParisSlot::WayTo(int next, const Vec3& from) const {
    const Vec3 to = _possiblePaths[next]->Object().Position();
    const auto way = static_cast<std::size_t>(next);
    const ATweenPath* spline = way < _pathSpline.size() ? _pathSpline[way].Get() : nullptr;
    const std::vector<Vec3> points = spline ? spline->Points() : std::vector<Vec3>();
    if (points.size() < 3) return {PathType::Linear, {to}};
    return {PathType::CubicBezier, {to, from, points[2]}, spline->Subdivisions()};
}

// ---- a sheep

void MmgRoadToParisPin::Init() {
    _angle = Object().LocalAngle();
    ShowIfSet(_highlight, nullptr, false);                                            // until the pointer comes
    if (_highlight && Object().Get<Graphic>()) TakePressesBelow(*_highlight, false);  // it may reach over others
}

void MmgRoadToParisPin::OnPointerEnter(const PointerEvent& event) {
    PointerEventsHandler::OnPointerEnter(event);
    ShowIfSet(_highlight, nullptr, true);
}

void MmgRoadToParisPin::OnPointerExit(const PointerEvent& event) {
    PointerEventsHandler::OnPointerExit(event);
    ShowIfSet(_highlight, nullptr, false);
}

void MmgRoadToParisPin::Stand(const Vec3& place) {
    Tween::KillAllOf(Ref<const Mortal>(Object()));
    Object().SetPosition(place);
    Object().SetLocalAngle(_angle);
}

Routine MmgRoadToParisPin::Travel(Path path) {
    constexpr float Duration = 1;
    ShowAsleep(false);
    PlayIfSet(_startMovement);
    const float way = path.points.front().x - Object().Position().x;
    if (_rotateWithMove && way != 0)
        Tween::TurnThrough(Object(), _angle + (way > 0 ? 360.0f : -360.0f), Duration)
            .Ease(Ease::SineInOut)
            .TiedTo(Object());
    _moveTween = Tween::Follow(Object(), path, Duration).Ease(Ease::SineInOut).TiedTo(Object());
    co_await _moveTween;
    Object().SetLocalAngle(_angle);
}

void MmgRoadToParisPin::Arrive(const MmgRoadToParisSlot& slot) {
    const bool isHome = &slot == CorrectSlot().Get();
    PlayIfSet(_endMovement);
    if (isHome) PlayIfSet(_correctPlace);
    ShowAsleep(isHome);
}

void MmgRoadToParisPin::Refuse() {
    PlayIfSet(_noPathAvailable);
    Tween::PunchAngle(Object(), 9, 0.4f).TiedTo(Object());
}

void MmgRoadToParisPin::ShowAsleep(bool isAsleep) { ShowIfSet(_asleep, nullptr, isAsleep); }

// ---- the state

void MmgRoadToParisStage::Init() {
    _journeys.resize(_setPins.size());
    for (const auto& pin : _setPins) pin->Init();
    if (_animator) _animator->SetSpeed(0);
    const auto press = [this](int pin) { Press(pin); };
    _presses = TellNumbers(_setPins, &PointerEventsHandler::OnMouseClick, press);
    Keep(_presses, TellNumbers(_setPins, &PointerEventsHandler::OnBeginMouseDrag, press));  // it knows the way
}

MmgRoadToParisState MmgRoadToParisStage::GetDefaultState() {
    State state;
    for (const auto& pin : _setPins) state.PinSlotIndex.push_back(IndexOf(_slots, pin->InitialSlot().Get()));
    return state;
}

MmgRoadToParisState MmgRoadToParisStage::GetSolvedState() const {
    State state;
    for (const auto& pin : _setPins) state.PinSlotIndex.push_back(IndexOf(_slots, pin->CorrectSlot().Get()));
    return state;
}

bool MmgRoadToParisStage::IsValid(const State& state) const {
    return state.PinSlotIndex.size() == _setPins.size() &&
           IsArrangement(state.PinSlotIndex, static_cast<int>(_slots.size()));
}

void MmgRoadToParisStage::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _setPins.size(); ++i) {
        const auto& slot = _slots[state.PinSlotIndex[i]];
        _setPins[i]->Stand(slot->Object().Position());
        _setPins[i]->ShowAsleep(slot == _setPins[i]->CorrectSlot());
    }
}

bool MmgRoadToParisStage::CheckWin() { return _state.PinSlotIndex == GetSolvedState().PinSlotIndex; }

bool MmgRoadToParisStage::IsBusy() const {
    return StageShell::IsBusy() || _end.IsRunning() || std::ranges::any_of(_journeys, &RoutineHandle::IsRunning);
}

// ---- play

void MmgRoadToParisStage::Press(int pin) {
    if (!IsUnderWay() || _journeys[pin].IsRunning() || CheckWin()) return;
    const int way = FreeWay(pin);
    if (way == -1) return _setPins[pin]->Refuse();
    const MmgRoadToParisSlot& from = *_slots[_state.PinSlotIndex[pin]];
    _state.PinSlotIndex[pin] = IndexOf(_slots, from.PossiblePaths()[way].Get());  // nobody else can go there now
    RaiseStateUpdateEvent();
    _journeys[pin] = StartRoutine(Send(pin, from.WayTo(way, _setPins[pin]->Object().Position())));
    ShowMoving();
    if (CheckWin()) _end = StartRoutine(End());
}

int MmgRoadToParisStage::FreeWay(int pin) const {
    const auto& ways = _slots[_state.PinSlotIndex[pin]]->PossiblePaths();
    for (std::size_t i = 0; i < ways.size(); ++i)
        if (IndexOf(_state.PinSlotIndex, IndexOf(_slots, ways[i].Get())) == -1) return static_cast<int>(i);
    return -1;
}

Routine MmgRoadToParisStage::Send(int pin, Path path) {
    co_await _setPins[pin]->Travel(std::move(path));
    _setPins[pin]->Arrive(*_slots[_state.PinSlotIndex[pin]]);
}

Routine MmgRoadToParisStage::End() {
    co_await Seconds(1.5f);
    CompleteIfWon();
}

// ---- reset and skip: all go straight to their places

std::optional<Routine> MmgRoadToParisStage::JourneyTo(const State& state) {
    for (RoutineHandle& journey : _journeys) journey.Stop();
    _end.Stop();
    return TravelTo(state);
}

Routine MmgRoadToParisStage::TravelTo(State state) {
    std::vector<RoutineHandle> journeys;
    for (std::size_t i = 0; i < _setPins.size(); ++i) {
        const Vec3 to = _slots[state.PinSlotIndex[i]]->Object().Position();
        journeys.push_back(StartRoutine(_setPins[i]->Travel({PathType::Linear, {to}})));
    }
    ShowMoving();
    for (const RoutineHandle& journey : journeys) co_await journey;
}

// ---- what moves along

void MmgRoadToParisStage::ShowMoving() {
    if (_animator && !_movement.IsRunning()) _movement = StartRoutine(PlayMoveAnimation());
}

Routine MmgRoadToParisStage::PlayMoveAnimation() {
    Appear(_animator)->SetSpeed(1);
    _animator->Play(_movingAnimation);
    while (std::ranges::any_of(_setPins, [](const auto& pin) { return pin->IsMoving(); })) co_await NextFrame();
    _animator->SetSpeed(0);
}

REGISTER_COMPONENT(MmgRoadToParisSlot);
REGISTER_COMPONENT(MmgRoadToParisPin);
REGISTER_COMPONENT(MmgRoadToParisStage);

}  // namespace MG::RoadToParis
