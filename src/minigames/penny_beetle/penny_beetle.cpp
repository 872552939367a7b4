#include "minigames/penny_beetle/penny_beetle.h"

#include "core/own_size.h"
#include "engine/base/clock.h"
#include "engine/physics/body.h"
#include "engine/reflection/register.h"
#include "kits/places.h"
#include "kits/sounds.h"

#include <algorithm>
#include <limits>

namespace MG::Fightwithcyanide {

// ---- who is led, and the coins

void MmgFightwithcyanideCharacter::Init() {
    _rigidbody2D = Object().Need<Body2D>();
    OnStopDrag();
}

void MmgFightwithcyanideCharacter::StartDrag(Vec2 pointer) {
    _startDeltaCursorPosition = pointer - Object().Position();
    _rigidbody2D->SetKind(BodyKind::Dynamic);
}

void MmgFightwithcyanideCharacter::PullTo(Vec2 pointer) {
    _rigidbody2D->SetVelocity((pointer - _startDeltaCursorPosition - Object().Position()) * _moveSpeed);
}

void MmgFightwithcyanideCharacter::WalkTowards(Vec2 place, float scale) {
    constexpr float Speed = 360;
    const Vec2 way = place - Object().Position();
    _rigidbody2D->SetVelocity(way * std::min(Speed * scale / way.Length(), 10.0f));
}

void MmgFightwithcyanideCharacter::OnStopDrag() {
    _rigidbody2D->SetVelocity({});
    _rigidbody2D->SetKind(BodyKind::Kinematic);
}

void MmgFightwithcyanideCoin::SetVisible(bool isVisible, bool isAnimated) {
    if (isVisible && _place) {
        Tween::KillAllOf(Object());
        Object().SetLocalPosition(*std::exchange(_place, std::nullopt));
    }
    if (!_canvasGroup) _canvasGroup = CanvasGroup::Of(Object());
    Tween::Fade(_canvasGroup, isVisible ? 1 : 0, isAnimated ? SET_VISIBLE_ANIMATION_TIME : 0);
}

void MmgFightwithcyanideCoin::FlyTo(const SceneObject& magnet) {
    if (!_place) _place = Object().LocalPosition();
    Tween::Move(Object(), magnet.Position(), SET_VISIBLE_ANIMATION_TIME);
    SetVisible(false, true);
}

// ---- the state

void MmgFightwithcyanideStage::Init() {
    _character->Init();
    _character->OnPressed.Add(this, &MmgFightwithcyanideStage::OnPressed);
    if (_purse) _purse->Init(static_cast<int>(_coins.size()), 0.3f);
    if (_ground) _ground->OnMouseClick.Add(this, &MmgFightwithcyanideStage::OnGroundPressed);
}

State MmgFightwithcyanideStage::GetDefaultState() {
    const Vec2 start = PlaceOn(*_startPoint, _character->Object()).position;
    return {{}, start.x, start.y, std::vector<bool>(_coins.size())};
}

State MmgFightwithcyanideStage::GetSolvedState() const {
    const Vec2 goal = PlaceOn(*_winPoint, _character->Object()).position;
    return {{}, goal.x, goal.y, std::vector<bool>(_coins.size(), true)};
}

void MmgFightwithcyanideStage::UpdateState(const State& state) {
    _isDragged = false;
    _goal.reset();
    _character->Object().SetActive(true);
    _character->OnStopDrag();
    _character->Object().SetLocalPosition({state.CharacterPositionX, state.CharacterPositionY});
    _character->Object().SetLocalAngle(AuthoredAngle(_character->Object()));  // walls may have turned him
    for (std::size_t i = 0; i < _coins.size(); ++i) _coins[i]->SetVisible(!state.IsCoinFound[i], false);
    ShowPurse(false);
}

// Wherever the maze lies: he is on the same screen as its start.
bool MmgFightwithcyanideStage::IsValid(const State& state) const {
    const Vec2 start = PlaceOn(*_startPoint, _character->Object()).position;
    const Vec2 way = Vec2{state.CharacterPositionX, state.CharacterPositionY} - start;
    return std::abs(way.x) < 1366 && std::abs(way.y) < 768;
}

bool MmgFightwithcyanideStage::CheckWin() {
    const SceneObject& beetle = _character->Object();
    return (PlaceOn(*_winPoint, beetle).position - beetle.LocalPosition()).Length() < _winDistance &&
           std::ranges::find(_state.IsCoinFound, false) == _state.IsCoinFound.end();
}

// ---- play

void MmgFightwithcyanideStage::OnPressed() {
    if (!IsActiveStage()) return;
    _isDragged = true;
    _character->StartDrag(Input::Get().Position());
    Hold(0);
}

void MmgFightwithcyanideStage::Follow(int, Vec2 pointer) {
    if (!_isDragged) return;  // it is there, and the pointer still held
    _character->PullTo(pointer);
    LookAround();
}

void MmgFightwithcyanideStage::LookAround() {
    CheckGetCoins();
    if (!CheckWin()) return;
    Stop();
    Complete();
}

void MmgFightwithcyanideStage::OnGroundPressed(PointerEventsHandler&) {
    const bool isWalking = _goal.has_value();
    if (!isWalking && !IsActiveStage()) return;
    _goal = Input::Get().Position();
    if (!isWalking) PlayOpen(Walk());
}

Routine MmgFightwithcyanideStage::Walk() {
    constexpr float Patience = 0.2f, Near = 3, Far = 60;
    const SceneObject& beetle = _character->Object();
    _isDragged = true;
    _character->StartDrag(beetle.Position());
    Vec2 goal = *_goal;
    float nearest = std::numeric_limits<float>::max(), stuckFor = 0;
    const float size = Object().Scale().y;
    while (_goal && _isDragged && nearest > Near * size && stuckFor < Patience) {
        if (std::exchange(goal, *_goal) != *_goal) nearest = std::numeric_limits<float>::max();
        _character->WalkTowards(goal, size);
        co_await NextFrame();
        const float far = (goal - beetle.Position()).Length();
        stuckFor = far < nearest - 0.5f * size ? 0 : stuckFor + Clock::Get().Delta();
        nearest = std::min(nearest, far);
        LookAround();
    }
    _goal.reset();
    const bool isNoWayThere = stuckFor >= Patience && nearest > Far * size;
    if (isNoWayThere) Tween::PunchAngle(_character->Object(), 12, 0.5f);
    if (_isDragged) Stop();
}

void MmgFightwithcyanideStage::PutBack() {
    HoldStage::PutBack();
    _goal.reset();
}

void MmgFightwithcyanideStage::CheckGetCoins() {
    for (std::size_t i = 0; i < _coins.size(); ++i) {
        const Vec2 way = _coins[i]->Object().Position() - _character->Object().Position();
        if (_state.IsCoinFound[i] || way.Length() > _coins[i]->Radius() * Object().Scale().y) continue;
        _coins[i]->FlyTo(_character->Object());
        PlayIfSet(_coinSound);
        _state.IsCoinFound[i] = true;
        ShowPurse(true);
        Remember();
    }
}

void MmgFightwithcyanideStage::ShowPurse(bool isAnimated) const {
    const auto found = std::ranges::count(_state.IsCoinFound, true);
    if (_purse) _purse->SetProgress(static_cast<int>(found), isAnimated);
}

Routine MmgFightwithcyanideStage::LetGo(int) {
    if (_isDragged) Stop();
    co_return;
}

void MmgFightwithcyanideStage::Stop() {
    _isDragged = false;
    _character->OnStopDrag();
    Remember();
}

void MmgFightwithcyanideStage::Remember() {
    const Vec2 place = _character->Object().LocalPosition();
    _state.CharacterPositionX = place.x;
    _state.CharacterPositionY = place.y;
    RaiseStateUpdateEvent();
}

}  // namespace MG::Fightwithcyanide

REGISTER_COMPONENT(MG::Fightwithcyanide::MmgFightwithcyanideCharacter);
REGISTER_COMPONENT(MG::Fightwithcyanide::MmgFightwithcyanideCoin);
REGISTER_COMPONENT(MG::Fightwithcyanide::MmgFightwithcyanideStage);
