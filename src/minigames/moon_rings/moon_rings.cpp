#include "minigames/moon_rings/moon_rings.h"

#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/places.h"
#include "kits/sounds.h"
#include "kits/track.h"

#include <algorithm>

// ---- a ring

void MgShrewstoryCircle::OnPointerDown(const PointerEvent&) {
    if (_stage) _stage->Hold(*this);
}

void MgShrewstoryCircle::InitializeRotation() {
    _originalRotation = Object().Angle();
    for (const auto& circle : _connectedCircles) circle->_originalRotation = circle->Object().Angle();
}

void MgShrewstoryCircle::RotateObject(float degrees) {
    RotateFromStart(degrees);
    for (const auto& circle : _connectedCircles) circle->RotateFromStart(_isInverted ? -degrees : degrees);
}

float MgShrewstoryCircle::Lean() const { return std::remainder(Object().LocalAngle() - _correctZ, 360.0f); }

bool MgShrewstoryCircle::IsCorrect(float lean) const {
    return std::abs(std::remainder(Lean() - lean, 360.0f)) < _epsilonDifference;
}

// ---- the state

void MgShrewstoryStage::Init() {
    for (const auto& circle : _setCircles) circle->SetStage(*this);
    _start = Rotations();
}

MgShrewstoryState MgShrewstoryStage::Rotations() const {
    State state;
    for (const auto& circle : _setCircles) state.circleRotations.push_back({.Z = circle->Object().LocalAngle()});
    return state;
}

MgShrewstoryState MgShrewstoryStage::GetSolvedState() const {
    State state;
    for (const auto& circle : _setCircles) state.circleRotations.push_back({.Z = circle->CorrectZ()});
    return state;
}

void MgShrewstoryStage::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _setCircles.size(); ++i)
        Appear(_setCircles[i])->Object().SetLocalAngle(state.circleRotations[i].Z);
}

// Where all rings fit each other the picture is whole, though it may lean a little.
bool MgShrewstoryStage::CheckWin() {
    const auto fit = [this](float lean) {
        return std::ranges::all_of(_setCircles, [lean](const auto& circle) { return circle->IsCorrect(lean); });
    };
    return fit(0) || (std::abs(_setCircles.front()->Lean()) < _largestLean && fit(_setCircles.front()->Lean()));
}

// ---- play

void MgShrewstoryStage::Hold(const MgShrewstoryCircle& circle) {
    if (!IsActiveStage()) return;
    const int index = IndexOf(_setCircles, &circle);
    _startAngle = DirectionOf(Input::Get().Position() - circle.Object().Position());
    _setCircles[index]->InitializeRotation();
    HoldStage::Hold(index);
}

void MgShrewstoryStage::Follow(int circle, Vec2 pointer) {
    _setCircles[circle]->RotateObject(DirectionOf(pointer - _setCircles[circle]->Object().Position()) - _startAngle);
}

Routine MgShrewstoryStage::LetGo(int) {
    PlayIfSet(_turnSound);
    _state = Rotations();
    RaiseStateUpdateEvent();
    co_return;
}

// What is nearly right is put quite right, and then looked at.
void MgShrewstoryStage::Judge() {
    if (CheckWin()) StartRoutine(WinRoutine());
}

Routine MgShrewstoryStage::WinRoutine() {
    InputLock::Token lock = InputLock::Get().Take(this);
    _state = GetSolvedState();
    RaiseStateUpdateEvent();  // or it would lean again later
    co_await TurnTo(_state);
    co_await Seconds(PauseTime);
    lock.Release();
    Complete();
}

Routine MgShrewstoryStage::TurnTo(State state) {
    for (std::size_t i = 0; i < _setCircles.size(); ++i)
        Tween::TurnLocal(_setCircles[i]->Object(), state.circleRotations[i].Z, 1).TiedTo(Object());
    co_await Seconds(1);
}

Routine MgShrewstoryStage::Farewell() {
    SkipFarewell();
    co_return;
}

REGISTER_COMPONENT(MgShrewstoryCircle);
REGISTER_COMPONENT(MgShrewstoryStage);
