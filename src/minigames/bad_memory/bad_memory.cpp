#include "minigames/bad_memory/bad_memory.h"

#include "core/own_size.h"
#include "engine/animation/animator.h"
#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/input/input.h"
#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/close_up.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>

// ---- pin, key and keyholes

void PinController::UpdateObjectPosition() {
    const Vec2 pointer = Input::Get().Position();
    if (_reach.x <= 0 && _reach.y <= 0) return Pin().SetPosition(pointer);
    const Affine area = Object().ToWorld();
    const Vec2 way = area.InversePoint(pointer);
    const Vec2 near{std::clamp(way.x, -_reach.x, _reach.x), std::clamp(way.y, -_reach.y, _reach.y)};
    Pin().SetPosition(area.Point(near));
}

const Collider2D& PinFollower::Shape() const { return Object().Need<Collider2D>(); }

void PinFollower::OnUpdate() {
    const float fastest = 200 * BoardScaleOf(Object());
    if (IsAtALoss()) {
        Object().Need<Body2D>().SetVelocity(_back * (fastest * _lost));
        if ((_lost -= Clock::Get().Delta()) <= 0) Recall();
        return;
    }
    const Vec2 way = Vec2(_leader->Pin().Position()) - Vec2(Object().Position()) - Shape().Offset();
    Vec2 velocity = Vec2{std::clamp(way.x, -fastest, fastest), std::clamp(way.y, -fastest, fastest)} * _pace;
    if (_inTrigger) velocity += {Random::Get().Range(-fastest, fastest), Random::Get().Range(-fastest, fastest)};
    Object().Need<Body2D>().SetVelocity(velocity);
}

void PinFollower::Show(bool isShown) {
    Object().SetActive(isShown);
    Tween::Fade(Object().Get<Tintable>(), isShown ? 1 : 0, 0);
}

Routine PinFollower::Leave() {
    co_await Tween::Fade(Object().Get<Tintable>(), 0, 0.3f);
    Object().SetActive(false);
}

void PinFollower::ForgetTheWay() {
    _lost = 1;
    const Vec2 way = Vec2(_leader->Pin().Position()) - Vec2(Object().Position());
    _back = way.Length() > 0 ? way / -way.Length() : Vec2{0, -1};
    _nod.Complete();
    _nod = Tween::PunchAngle(Object(), 160, _lost);
    if (_loss) Tween::Fade(_loss, 1, 0.1f);
}

void PinFollower::Recall() {
    _lost = 0;
    if (_loss) Tween::Fade(_loss, 0, 0.2f);
}

void PinFollower::Nod() {
    if (IsAtALoss()) return;
    _nod.Complete();
    _nod = Tween::PunchAngle(Object(), 24, 0.4f);
}

void Trigger::ShowAdd(bool isKeyInside, float seconds) {
    Tween::Fade(_add ? _add : OwnPicture(Object()), isKeyInside ? 1 : 0, seconds);
}

bool Trigger::Holds(const PinFollower& key) const { return Object().Need<Collider2D>().Touches(key.Shape()); }

bool Trigger::Contains(Vec2 place) const { return Object().Need<Collider2D>().Contains(place); }

// ---- the state

void MgLockController::Init() {
    _pin->OnClick.Add(this, &MgLockController::OnClickHandler);
    _pin->OnLetGo.Add(this, &MgLockController::OnLetGoHandler);
    CanvasGroup::Of(_follower->Object()).SetBlocksRaycasts(false);  // it is mostly where the pin is
    for (const auto& trigger : _triggers) CanvasGroup::Of(trigger->Object()).SetBlocksRaycasts(false);
}

MgLockState MgLockController::GetDefaultState() {
    const Vec2 start = _follower->StartPosition();
    return {{}, false, 0, start.x, start.y};
}

// From further away the key would never come back.
bool MgLockController::IsValid(const State& state) const {
    constexpr float Far = 3000;
    return state.Unlocked >= 0 && state.Unlocked <= Count() && std::abs(state.X) < Far && std::abs(state.Y) < Far;
}

void MgLockController::UpdateState(const State& state) {
    _sinceStep = _beat = _wished = 0;
    if (_pendulum) _pendulum->SetLocalAngle(AuthoredAngle(*_pendulum));
    for (const auto& knot : _knots) knot->SetLocalAngle(AuthoredAngle(*knot));
    ShowMemory();
    _pin->Pin().SetActive(!CheckWin());
    _follower->Recall();
    _follower->Show(!CheckWin());
    const Vec2 place = AuthoredWorld(Object()).Point({state.X, state.Y});
    _follower->Object().SetPosition({place.x, place.y, _follower->Object().Position().z});
    _follower->SetInTrigger(state.InTrigger);
    for (int i = 0; i < Count(); ++i) {
        _triggers[i]->Object().SetActive(i == state.Unlocked);
        _triggers[i]->Object().SetLocalAngle(AuthoredAngle(_triggers[i]->Object()));
        _triggers[i]->ShowAdd(i == state.Unlocked && state.InTrigger, 0);
    }
    if (state.Unlocked > 0)
        PlayClip("increment_", state.Unlocked);
    else
        PlayClip("decrement_", 1);
}

void MgLockController::PlayClip(const char* change, int unlocked) {
    if (auto* animator = Object().Get<Animator>()) animator->Play(change + std::to_string(unlocked));
}

// ---- play

Routine MgLockController::Run() {
    constexpr float SavesEvery = 5;
    for (float unsaved = 0;; co_await NextFrame()) {
        const float seconds = Clock::Get().Delta();
        if (seconds == 0 || !IsActiveStage()) continue;
        _pin->UpdateObjectPosition();
        LookForKey();
        TryKey(seconds);
        if (CheckWin()) continue;
        Swing(seconds);
        Distract();
        Loosen();
        ShowMemory();
        _sinceStep += _state.Unlocked > 0 ? seconds : 0;
        if (_sinceStep > _time) Step(-1);
        if ((unsaved += seconds) < SavesEvery) continue;
        unsaved = 0;
        Remember();
    }
}

void MgLockController::Swing(float seconds) {
    if (!_pendulum) return;
    const float hurry = 1 + 3 * std::pow(_sinceStep / _time, 2.0f);
    _beat = std::fmod(_beat + seconds * hurry / 0.5f, 2 * Pi);
    _pendulum->SetLocalAngle(std::sin(_beat) * 24);
}

void MgLockController::Distract() {
    if (!_distraction || _follower->IsAtALoss() || !_distraction->Touches(_follower->Shape())) return;
    _follower->ForgetTheWay();
    PlayIfSet(_missSound);
}

void MgLockController::Loosen() {
    constexpr float Tremble = 30;
    if (_state.Unlocked == 0 || _state.Unlocked > static_cast<int>(_knots.size())) return;
    const float share = std::max(0.0f, 2 * _sinceStep / _time - 1);  // of the second half
    _knots[_state.Unlocked - 1]->SetLocalAngle(Tremble * share * std::sin(_sinceStep * 18));
}

void MgLockController::ShowMemory() const {
    if (_memory) _memory->SetFillAmount(_state.Unlocked > 0 ? 1 - _sinceStep / _time : 0);
}

void MgLockController::LookForKey() {
    const bool isInside = _triggers[_state.Unlocked]->Holds(*_follower);
    if (isInside == _state.InTrigger) return;
    _state.InTrigger = isInside;
    _follower->SetInTrigger(isInside);
    _triggers[_state.Unlocked]->ShowAdd(isInside);
    Remember();
}

// The key may still be on its way, or tremble out of the keyhole just then. So a press at the keyhole counts until the
// key is there, and one elsewhere for a moment.
void MgLockController::OnClickHandler() {
    constexpr float Patience = 0.9f;
    if (!IsActiveStage()) return;
    _wished = Patience;
    if (!_state.InTrigger) _follower->Nod();
}

// A finger may lead the pin there and let go.
void MgLockController::OnLetGoHandler() {
    if (_wished <= 0 && IsPinAtKeyhole()) OnClickHandler();
}

bool MgLockController::IsPinAtKeyhole() const {
    return _state.Unlocked < Count() && _triggers[_state.Unlocked]->Contains(_pin->Pin().Position());
}

void MgLockController::TryKey(float seconds) {
    if (_wished <= 0) return;
    if (!IsPinAtKeyhole()) _wished -= seconds;
    if (_state.InTrigger) {
        _wished = 0;
        Step(1);
        if (CheckWin()) Play(LeaveIfOver(_state.Unlocked));
    } else if (_wished <= 0) {
        PlayIfSet(_missSound);
        SceneObject& keyhole = _triggers[_state.Unlocked]->Object();
        Tween::PunchAngle(keyhole, 14, 0.5f).TiedTo(keyhole);
    }
}

void MgLockController::Step(int step) {
    PlayIfSet(step > 0 ? _openSound : _forgetSound);
    _triggers[_state.Unlocked]->Object().SetActive(false);
    if (step > 0)
        PlayClip("increment_", _state.Unlocked + 1);
    else
        PlayClip("decrement_", _state.Unlocked);
    for (const auto& knot : _knots) knot->SetLocalAngle(AuthoredAngle(*knot));
    _state.Unlocked += step;
    _state.InTrigger = false;
    _follower->SetInTrigger(false);
    _sinceStep = 0;
    ShowMemory();
    if (_state.Unlocked < Count()) {
        _triggers[_state.Unlocked]->Object().SetActive(true);
        _triggers[_state.Unlocked]->ShowAdd(false, 0);
    }
    Remember();
}

// Pin and key are needed no more. A reset shows the beginning at once.
Routine MgLockController::LeaveIfOver(int unlocked) {
    if (unlocked < Count()) co_return;
    _pin->Pin().SetActive(false);
    co_await _follower->Leave();
}

void MgLockController::Remember() {
    const Vec2 place = AuthoredWorld(Object()).InversePoint(_follower->Object().Position());
    _state.X = place.x;
    _state.Y = place.y;
    RaiseStateUpdateEvent();
}

REGISTER_COMPONENT(PinController);
REGISTER_COMPONENT(PinFollower);
REGISTER_COMPONENT(Trigger);
REGISTER_COMPONENT(MgLockController);
