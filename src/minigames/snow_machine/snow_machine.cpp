#include "minigames/snow_machine/snow_machine.h"

#include "core/camera_controller.h"
#include "engine/base/clock.h"
#include "engine/drawing/camera.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/sounds.h"
#include "kits/touching.h"

// ---- the aim

void AimController::OnCreated() { HearOfAreasBelow(Object()); }

void AimController::SetAim() { Appear(_shootButton)->OnClick.Add(this, &AimController::Shoot); }

void AimController::SetAim(bool isRight) {
    _aimRenderer->Object().Need<Pictured>().SetSprite(isRight ? _rightAim : _leftAim);
}

void AimController::OnTriggerEnter(const Contact& contact) {
    _setAim = contact.other.Object().GetInParents<AimTarget>();
}

void AimController::OnTriggerExit(const Contact& contact) {
    if (contact.other.Object().GetInParents<AimTarget>(Search::WithInactive)) _setAim = nullptr;
}

// It may have been pale when the game was left.
void AimController::OnEnabled() { Tween::Fade(_aimRenderer->Object().Need<Tintable>(), 1, 0); }

// The aim is pale until it can shoot again.
void AimController::Shoot() {
    if (!_setAim || !_setStoneSpawner->DestroyStone()) _setStoneSpawner->Miss();
    const float rest = _setStoneSpawner->LeftToRest();
    if (rest <= 0 || !Object().IsActive()) return;
    const Ref<Tintable> look = _aimRenderer->Object().Need<Tintable>();
    Tween::KillAllOf(_aimRenderer);
    Tween::Fade(look, 0.3f, 0);
    Tween::Fade(look, 1, rest).Ease(Ease::QuadIn).TiedTo(Object());
}

void AimManager::SetAimManager() {
    HideTargets();
    _aimController->SetAim();
}

void AimManager::SetPosition(bool setRight) {
    _leftTarger->SetActive(!setRight);
    _rightTarger->SetActive(setRight);
    Tween::Move(_aimTransform, (setRight ? _p2 : _p1)->Position(), 1).Ease(Ease::SineInOut);
    _aimController->SetAim(setRight);
}

void AimManager::HideTargets() {
    _leftTarger->SetActive(false);
    _rightTarger->SetActive(false);
}

// ---- what is thrown

Sequence StoneMovement::FlyTo(Vec2 floorPoint, Vec2 stonePoint) {
    const float rise = 1, approach = 5;
    Sequence flight;
    flight.Append(Tween::Move(Object(), floorPoint, rise).Ease(Ease::Linear));
    flight.Append(Tween::Move(Object(), stonePoint, approach).Ease(Ease::Linear));
    flight.Join(Tween::Scale(Object(), 1.5f, approach).Ease(Ease::Linear));
    flight.TiedTo(Object());
    return flight;
}

void StoneSpawner::OnCreated() {
    PutAway(_stoneMovement);
    Conceal(_damageImage);
}

Routine StoneSpawner::ThrowStones() {
    _stones.Clear();
    _isRight = false;
    while (!_mgDodgingStonesManager->CheckWin()) co_await ThrowStone();
}

Routine StoneSpawner::ThrowStone() {
    co_await Seconds(0.5f);
    if (_mgDodgingStonesManager->CheckWin()) co_return;
    const Ref<StoneMovement> stone = _stones.Send(*_stoneMovement, Object(), _spawnPoint->Position());
    CanvasGroup::Of(stone->Object()).SetBlocksRaycasts(false);  // it flies past the button
    _spawnedStone = stone;
    PlayIfSet(_spawnSound);
    Sequence flight = stone->FlyTo(_floorPoint->Position(), _stonePoint->Position());
    co_await Until([&] { return !stone || stone->StoneDodged || !flight.IsActive(); });
    if (!stone) co_return;  // a skip or a reset has cleared the air
    if (_spawnedStone == stone) _spawnedStone = nullptr;
    if (stone->StoneDodged) {
        flight.Kill();
        const SceneObject& aside = *(_isRight ? _leftDodgePoint : _rightDodgePoint);  // it has changed since
        Tween::Move(stone->Object(), aside.Position(), 0.5f).Ease(Ease::Flash);
        Tween::After(stone, 1, [this, stone] { _stones.Remove(*stone); });
    } else {
        TakeDamage();
        _stones.Remove(*stone);
    }
}

void StoneSpawner::Rest(float seconds) {
    _inputLockedUntil = std::max(_inputLockedUntil, Clock::Get().Now() + static_cast<double>(seconds));
}

float StoneSpawner::LeftToRest() const { return static_cast<float>(_inputLockedUntil - Clock::Get().Now()); }

bool StoneSpawner::DestroyStone() {
    if (!_spawnedStone || _spawnedStone->StoneDodged || Clock::Get().Now() < _inputLockedUntil) return false;
    Rest(1.5f);
    PlayIfSet(_destroyStone);
    _spawnedStone->StoneDodged = true;
    _aimManager->SetPosition(_isRight);
    _mgDodgingStonesManager->StoneDodged(_isRight);
    _isRight = !_isRight;
    return true;
}

void StoneSpawner::TakeDamage() {
    _aimManager->SetPosition(_isRight);
    Sequence().Append(Tween::Fade(_damageImage, 0.9f, 0.5f)).Append(Tween::Fade(_damageImage, 0, 0.5f));
    PlayIfSet(_getHit);
}

// ---- the state

void MgDodgingStonesManager::Init() {
    FillTo(_fillScale, 0, 0);  // it fills up to what is done, though the scene may show it full
    _aimManager->SetAimManager();
    if (CameraController::Instance) _cameraPlace = Ref(CameraController::Instance->GetCamera())->Object().Position();
}

void MgDodgingStonesManager::UpdateState(const State&) {
    ShowDodged();
    Appear(_stoneSpawner);
    _dodgeAim->SetActive(!CheckWin());
}

void MgDodgingStonesManager::SetFillScale(float amount) { FillTo(_fillScale, amount, 1); }

void MgDodgingStonesManager::ShowDodged() { SetFillScale(static_cast<float>(_state.stonesDodged) / Needed); }

// ---- play

// What is said first is heard out, and a press begins.
Routine MgDodgingStonesManager::InitialClick() {
    if (!_initialBbt.empty()) InterfaceController::ShowBbtRequest(_initialBbt);
    co_await Until([] { return InterfaceController::GetQueueSize() == 0; });
    co_await Until([] { return Input::Get().WasPressed(); });
    _isInitialClickDone = true;
}

Routine MgDodgingStonesManager::Run() {
    if (!_isInitialClickDone) co_await InitialClick();
    _aimManager->SetPosition(true);
    co_await _stoneSpawner->ThrowStones();
}

void MgDodgingStonesManager::StoneDodged(bool rightDodge) {
    if (CheckWin()) return;
    ++_state.stonesDodged;
    RaiseStateUpdateEvent();
    Dodge(rightDodge);
    ShowDodged();
    if (CheckWin()) PlayOpen(Finish());
}

// The whole picture leans aside and comes back.
void MgDodgingStonesManager::Dodge(bool rightDodge) {
    if (!CameraController::Instance) return;
    const Ref<SceneObject> camera = Ref(CameraController::Instance->GetCamera())->Object();
    const Vec3 aside = _cameraPlace + Vec3{rightDodge ? -100.0f : 100.0f, 0, 0};
    Sequence()
        .Append(Tween::Move(camera, aside, 1).Ease(Ease::SineOut))
        .Append(Tween::Move(camera, _cameraPlace, 0.5f).Ease(Ease::SineInOut));
}

Routine MgDodgingStonesManager::Finish() {
    _aimManager->HideTargets();
    _dodgeAim->SetActive(false);
    co_await Seconds(1.5f);
}

Routine MgDodgingStonesManager::Skip(bool) {
    _stoneSpawner->RemoveStones();
    _state.stonesDodged = Needed;
    RaiseStateUpdateEvent();
    ShowDodged();
    co_await Finish();
    CompleteIfWon();
}

REGISTER_COMPONENT(AimTarget);
REGISTER_COMPONENT(AimController);
REGISTER_COMPONENT(AimManager);
REGISTER_COMPONENT(StoneMovement);
REGISTER_COMPONENT(StoneSpawner);
REGISTER_COMPONENT(MgDodgingStonesManager);
