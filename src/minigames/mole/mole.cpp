#include "minigames/mole/mole.h"

#include "engine/base/clock.h"
#include "engine/drawing/camera.h"
#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "kits/acting.h"
#include "kits/close_up.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/sounds.h"

#include <algorithm>

// ---- the doors

void MgToKoalasCross::SetRotation(int angle) {
    Tween::KillAllOf(Object());
    Object().SetActive(true);
    _currentAngle = angle;
    _enterPosition.reset();
    Object().SetLocalAngle(static_cast<float>(angle));  // the maze may lie askew
}

// Who comes out where it went in hasn't been through.
void MgToKoalasCross::Exit(Vec2 position) {
    const std::optional<Vec2> entered = std::exchange(_enterPosition, {});
    const float width = _collider->Size().x * _collider->Object().Scale().x;
    if (!entered || (*entered - position).Length() < width / 2) return;
    _currentAngle = _currentAngle % 360 + 90;
    Tween::TurnLocal(Object(), static_cast<float>(_currentAngle), 0.2f);
    OnRotation();
}

// ---- who goes through them

void MgToKoalasMovingCharacter::SetPosition(Vec2 position) {
    Stop();
    Object().SetPosition(position);
}
void MgToKoalasMovingCharacter::PullTo(Vec2 pointer) {
    _rigidbody->SetVelocity((pointer - Object().Position()) * _speed);
}
void MgToKoalasMovingCharacter::Stop() { _rigidbody->SetVelocity({}); }
Tween MgToKoalasMovingCharacter::Fade(bool isVisible, float seconds) {
    return Tween::Fade(LookOfMark(ObjectWith(*_image)), isVisible ? 1 : 0, seconds);
}

// In a close-up that is still small the walls would squeeze him out of his maze.
void MgToKoalasMovingCharacter::StandFast() {
    const BodyKind kind = IsOpeningOrClosing(Object()) ? BodyKind::Kinematic : BodyKind::Dynamic;
    if (_rigidbody->Kind() == kind) return;
    _rigidbody->SetKind(kind);
    Stop();  // he was carried along
}

void MgToKoalasMovingCharacter::OnTriggerEnter(const Contact& contact) {
    if (auto* cross = contact.other.Object().GetInParents<MgToKoalasCross>())
        OnSaveCrossEnter(*cross);
    else if (contact.other.Object().Get<MgToKoalasMazeEnd>())
        OnMazeEnd();
}
void MgToKoalasMovingCharacter::OnTriggerExit(const Contact& contact) {
    if (auto* cross = contact.other.Object().GetInParents<MgToKoalasCross>()) OnSaveCrossExit(*cross);
}

// ---- the state

void MgToKoalasStage::Init() {
    for (const auto& cross : _crosses) cross->OnRotation.Add(this, &MgToKoalasStage::SaveCrossRotation);
    _character->OnTaken.Add(this, &MgToKoalasStage::Take);
    _character->OnMazeEnd.Add(this, &MgToKoalasStage::CheckMazeEnd);
    _character->OnSaveCrossEnter.Add(this, &MgToKoalasStage::CrossEnter);
    _character->OnSaveCrossExit.Add(this, &MgToKoalasStage::CrossExit);
}

MgToKoalasState MgToKoalasStage::GetDefaultState() {
    const Vec2 start = AuthoredWorld(Object()).InversePoint(_mazeStart->Position());
    State state{.CurrentCharacterPositionX = start.x, .CurrentCharacterPositionY = start.y};
    for (const auto& cross : _crosses) state.CrossAngles.push_back({cross->StartAngle(), cross->StartAngle()});
    return state;
}

// Who can't be seen can't be led either.
bool MgToKoalasStage::IsValid(const State& state) const {
    const Vec2 place{state.CurrentCharacterPositionX, state.CurrentCharacterPositionY};
    return View::Current().World().Contains(AuthoredWorld(Object()).Point(place)) && state.CrossEnterID >= -1 &&
           state.CrossEnterID < static_cast<int>(_crosses.size());
}

// Doors are put right before anybody stands in them.
void MgToKoalasStage::UpdateState(const State& state) {
    Appear(_crossesGroup);
    Appear(_mazeEnd);
    for (std::size_t i = 0; i < _crosses.size(); ++i) _crosses[i]->SetRotation(state.CrossAngles[i].CurrentAngle);
    _character->Object().SetActive(true);
    const Affine world = AuthoredWorld(Object());
    _character->SetPosition(world.Point({state.CurrentCharacterPositionX, state.CurrentCharacterPositionY}));
    _character->Fade(true, 0);
    if (state.CrossEnterID != -1)
        _crosses[state.CrossEnterID]->Enter(world.Point({state.CrossEnterPositionX, state.CrossEnterPositionY}));
}

Fading::Pieces MgToKoalasStage::FadingPieces() const { return {_character->Object(), _crossesGroup->Object()}; }

// ---- play

void MgToKoalasStage::Follow(int, Vec2 pointer) {
    if (IsUnderWay() && !_state.StageEnd) _character->PullTo(pointer);
}

// Who was led stops. Who was sent goes on until he is there or can't; then he doesn't lean against a door.
Routine MgToKoalasStage::LetGo(int) {
    if (WasOnlyPressed()) {
        co_await Go(Input::Get().Position());
        if (_state.CrossEnterID != -1) co_await Go(_crosses[_state.CrossEnterID]->Object().Position());
    }
    _character->Stop();
    if (!_state.StageEnd) SaveCharacterPosition();
}

Routine MgToKoalasStage::Go(Vec2 aim) {
    constexpr float Patience = 0.25f;
    const float board = BoardScaleOf(_character->Object()), near = 4 * board, slowest = 15 * board;  // a second
    const Input& input = Input::Get();
    for (float stood = 0; _isOnHisWay && !_state.StageEnd && stood < Patience;) {
        if (input.IsHeld()) aim = input.Position();
        const Vec2 before = _character->Object().Position();
        Follow(0, aim);
        co_await NextFrame();
        const Vec2 now = _character->Object().Position();
        const bool isGoing = (now - before).Length() > slowest * Clock::Get().Delta() && (aim - now).Length() > near;
        stood = isGoing || input.IsHeld() ? 0 : stood + Clock::Get().Delta();
    }
}

void MgToKoalasStage::PutBack() {
    HoldStage::PutBack();
    _isOnHisWay = false;
}

void MgToKoalasStage::SaveCharacterPosition() {
    const Vec2 place = AuthoredWorld(Object()).InversePoint(_character->Object().Position());
    _state.CurrentCharacterPositionX = place.x;
    _state.CurrentCharacterPositionY = place.y;
    RaiseStateUpdateEvent();
}

void MgToKoalasStage::SaveCrossRotation() {
    PlayIfSet(_turnSound);
    for (std::size_t i = 0; i < _crosses.size(); ++i) _state.CrossAngles[i] = _crosses[i]->GetCrossAngle();
    RaiseStateUpdateEvent();
}

void MgToKoalasStage::CrossEnter(MgToKoalasCross& cross) {
    if (!IsUnderWay() || _state.CrossEnterID == IndexOf(_crosses, &cross)) return;  // it has come back to where it was
    cross.Enter(_character->Object().Position());
    _state.CrossEnterID = IndexOf(_crosses, &cross);
    const Vec2 place = AuthoredWorld(Object()).InversePoint(_character->Object().Position());
    _state.CrossEnterPositionX = place.x;
    _state.CrossEnterPositionY = place.y;
    SaveCharacterPosition();
}

void MgToKoalasStage::CrossExit(MgToKoalasCross& cross) {
    if (!IsUnderWay()) return;
    cross.Exit(_character->Object().Position());
    _state.CrossEnterID = -1;
    _state.CrossEnterPositionX = _state.CrossEnterPositionY = 0;
    SaveCharacterPosition();
}

void MgToKoalasStage::CheckMazeEnd() {
    if (!IsUnderWay() || _state.StageEnd) return;
    _character->Stop();
    _state.StageEnd = true;
    SaveCharacterPosition();
    Complete();
}

Routine MgToKoalasStage::Skip(bool /*isChained*/) {
    constexpr float Time = 0.5f;
    co_await _character->Fade(false, Time);
    _character->SetPosition(_mazeEnd->Position());
    co_await _character->Fade(true, Time);
    CheckMazeEnd();
}

Routine MgToKoalasFirstStage::Farewell() {
    co_await Tween::Fade(_maze, 0, 0.5f).TiedTo(Object());
    Object().SetActive(false);
}

REGISTER_COMPONENT(MgToKoalasCross);
REGISTER_COMPONENT(MgToKoalasMazeEnd);
REGISTER_COMPONENT(MgToKoalasMovingCharacter);
REGISTER_COMPONENT(MgToKoalasFirstStage);
REGISTER_COMPONENT(MgToKoalasSecondStage);
