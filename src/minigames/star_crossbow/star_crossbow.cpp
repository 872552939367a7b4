#include "minigames/star_crossbow/star_crossbow.h"

#include "core/own_size.h"
#include "engine/animation/pictured.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "engine/ui/slider.h"
#include "interface/interface_controller.h"
#include "kits/acting.h"
#include "kits/places.h"
#include "kits/sounds.h"

#include <algorithm>

// ---- the crosshair

// Marks may lie close to each other: then a target counts first, and goes on counting when another mark is left.
void MgShootingAim::LookBelow(const Collider2D& own) {
    ResetTarget();
    for (const Collider2D* touched : Physics::Get().Overlapping(own)) {
        const auto* mark = touched->Object().GetInParents<MgShootingTarget>();
        if (!mark) continue;
        ChangeAim(OverMark);
        if (mark->Type() != TargetType::green) continue;
        _target = mark->Object().Parent();
        return ChangeAim(OverTarget);
    }
}

void MgShootingAim::ResetTarget() {
    _target = nullptr;
    ChangeAim(OverNothing);
}

void MgShootingAim::ChangeAim(AimState state) {
    _state = state;
    Object().Need<Pictured>().SetSprite(_aimSprites[state]);
}

// ---- the state

void MgShootingStage::Init() {
    _arrowPlace = _arrow->LocalPosition();
    _aimPlace = _aim->LocalPosition();
    for (int i = 0; i < static_cast<int>(_sliders.size()); ++i) {
        if (i < static_cast<int>(_sliderValues.size())) _sliders[i]->SetValue(_sliderValues[i]);
        _hears.push_back(_sliders[i]->OnValueChanged.Listen([this, i](float) { SliderValueChange(i, 0.5f); }));
    }
    _lazyAim->OnMouseClick.Add(this, &MgShootingStage::MakeShot);
}

void MgShootingStage::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _targets.size(); ++i) {
        _targets[i]->SetActive(state.Targets[i] != 0);
        _targets[i]->SetLocalScale(OwnSize(*_targets[i]));
        ShowWoken(static_cast<int>(i), state.Targets[i] == 0);
    }
    _arrow->SetLocalPosition(_arrowPlace);
    _arrow->SetLocalScale(OwnSize(*_arrow));
    for (const auto& seen : {_crossbow, _arrow}) Appear(seen);
    _lazyAim->Object().SetActive(true);
    Tween::KillAllOf(_aim);  // a skip may have been broken off
    _aim->SetLocalPosition(_aimPlace);
    for (const auto& slider : _sliders) slider->SetValueWithoutNotify(0.5f);
    for (int i = 0; i < static_cast<int>(_sliders.size()); ++i) SliderValueChange(i, 0);
}

void MgShootingStage::ShowWoken(int target, bool isAwake) {
    if (target >= static_cast<int>(_woken.size())) return;
    for (const auto& woken : _woken[target]) woken->SetActive(isAwake);
}

bool MgShootingStage::CheckWin() { return std::ranges::count(_state.Targets, 1) == 0; }

// ---- aiming

// The first slider is paired with the last one, the second with the last but one, and so on. One that is paired with
// itself counts alone.
void MgShootingStage::SliderValueChange(int slider, float time) {
    const int paired = static_cast<int>(_sliders.size()) - 1 - slider;
    const float value = _sliders[slider]->Value();
    const float lead = paired == slider ? value : value - _sliders[paired]->Value();
    const Vec3 aim = _aim->LocalPosition();
    if (slider == OneSide) _aimRotate->SetLocalAngle(-45 - 45 * lead);
    if (slider == Distance) _aim->SetLocalPosition({aim.x, 700 - 650 * value, aim.z});
    if (slider == OtherSide) _aimRotate->SetLocalAngle(-45 + 45 * lead);
    const Vec2 place = PlaceOn(*_aim, _lazyAim->Object()).position;
    const Vec2 way = place - Vec2(PlaceOn(*_crossbow, _lazyAim->Object()).position);
    Tween::TurnLocal(_crossbow, _crossbowRotateOffset - std::atan2(way.x, way.y) * 180 / Pi, time);
    Tween::MoveLocal(_lazyAim->Object(), place, time);
}

// ---- shooting

void MgShootingStage::MakeShot(PointerEventsHandler&) {
    if (!IsActiveStage()) return;
    if (_isShowBbtOnShoot)
        InterfaceController::ShowBbtRequest(_bbtStartKey + std::to_string(static_cast<int>(_lazyAim->State())));
    const int target = _lazyAim->Target() ? IndexOf(_targets, _lazyAim->Target()) : -1;
    if (target >= 0) Play(Shoot(target));
}

Routine MgShootingStage::Shoot(int target) {
    constexpr float FlightTime = 1, FallTime = 0.2f;
    const Ref<SceneObject> hit = _targets[target];
    const Vec3 from = _arrow->Position();
    const auto fly = [this, hit, from](float way) { _arrow->SetPosition(Lerp(from, hit->Position(), way)); };
    PlayIfSet(_shotSound);
    Tween::Scale(_arrow, 0.1f, FlightTime).TiedTo(Object());
    co_await Tween::Range(*_arrow, 0.0f, 1, FlightTime, fly).TiedTo(Object());  // the target may be under way, too
    if (!_hitSounds.empty()) PlayIfSet(_hitSounds[std::ranges::count(_state.Targets, 0) % _hitSounds.size()]);
    co_await Tween::Scale(hit, 0, FallTime).TiedTo(Object());
    _state.Targets[target] = 0;
    RaiseStateUpdateEvent();
    _arrow->SetLocalPosition(_arrowPlace);
    _arrow->SetLocalScale(OwnSize(*_arrow));
    hit->SetActive(false);
    hit->SetLocalScale(OwnSize(*hit));
    ShowWoken(target, true);
}

Routine MgShootingStage::Skip(bool /*isChained*/) {
    for (int i = 0; i < static_cast<int>(_targets.size()); ++i) {
        if (_state.Targets[i] == 0) continue;
        co_await Tween::Move(_aim, _targets[i]->Position(), 0.5f);
        co_await Shoot(i);
    }
    co_await Seconds(0.5f);
    CompleteIfWon();
}

REGISTER_COMPONENT(MgShootingTarget);
REGISTER_COMPONENT(MgShootingAim);
REGISTER_COMPONENT(MgShootingStage);
