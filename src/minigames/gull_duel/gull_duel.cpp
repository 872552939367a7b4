#include "minigames/gull_duel/gull_duel.h"

#include "core/sound/audio_system.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"

#include <algorithm>

namespace {

void Say(const Asset<AudioClip>& clip) {
    if (clip) AudioSystem::PlayVoice(clip, true);
}

}  // namespace

// ---- an arrow

void MgFightWithRaccoonArrow::StartMovement(float tweenTime) {
    _moveTween.Kill();
    Appear(Object());
    _moveTween = Tween::Move(Object(), _target->Position(), tweenTime);
    _moveTween.Ease(Ease::Linear).Endless(Loop::PingPong).TiedTo(Object());
}

void MgFightWithRaccoonArrow::ReturnToInitialPosition(float tweenTime) {
    _moveTween.Kill();
    if (!_initialPosition) _initialPosition = Object().Position();
    _moveTween = Tween::Move(Object(), *_initialPosition, tweenTime);
}

bool MgFightWithRaccoonArrow::IsInZone(float maxCorrectZoneDistance) const {
    return Vec2(Object().LocalPosition()).Length() < maxCorrectZoneDistance;
}

// ---- the state

void MgFightWithRaccoonStage::Init() {
    for (int i = 0; i < static_cast<int>(_actionGroups.size()); ++i)
        _presses.push_back(_actionGroups[i]._button->OnClick.Listen([this, i] {
            if (IsActiveStage()) Play(CheckButtonClick(i));
        }));
}

bool MgFightWithRaccoonStage::IsValid(const State& state) const {
    return state.CurrentActionGroup >= 0 && state.CurrentActionGroup < static_cast<int>(_actionGroups.size());
}

void MgFightWithRaccoonStage::UpdateState(const State&) {
    Appear(_main);
    Tween::Fade(OwnPicture(ObjectWith(*_healthBar)), 1, 0);
    UpdateHealthBar();
}

void MgFightWithRaccoonStage::UpdateHealthBar() { FillTo(_healthBar, _state.Health / _maxHealth, 0.25f); }

// Only the bar fades.
void MgFightWithRaccoonStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    constexpr float TWEEN_TIME = 0.8f;
    const Ref<Tintable> bar = OwnPicture(ObjectWith(*_healthBar));
    if (isVisible)
        Tween::Fade(bar, 0, 0);
    else
        Current()._arrow->ReturnToInitialPosition(0);
    Tween::Fade(bar, isVisible ? 1 : 0, TWEEN_TIME).TiedTo(Object()).OnComplete(std::move(onComplete));
}

// ---- the duel

Routine MgFightWithRaccoonStage::Run() {
    for (const ActionGroup& group : _actionGroups) group._arrow->ReturnToInitialPosition(0);
    co_await NextFrame();
    Current()._arrow->StartMovement(_arrowMovementTime);
}

Routine MgFightWithRaccoonStage::CheckButtonClick(int group) {
    const bool isHit = group == _state.CurrentActionGroup && Current()._arrow->IsInZone(_maxCorrectZoneDistance);
    Say(_buttonClick);
    Current()._arrow->ReturnToInitialPosition(0.4f);
    if (!isHit) {
        Say(_takeDamage);
        --_state.Health;
        RaiseStateUpdateEvent();
        co_await PlayAnimation(_animationNames._racoonAttackHit);
    } else if (Current()._isAttack) {
        Say(_attack);
        ++_state.Health;
        RaiseStateUpdateEvent();
        co_await PlayAnimation(_animationNames._donalAttack);
    } else {
        Say(_defend);
        co_await PlayAnimation(_animationNames._racoonAttackMiss);
    }
    UpdateHealthBar();
    if (IsLost())
        OnStageFailed();
    else if (!CheckWin())
        StartNextArrowMovement();
}

Routine MgFightWithRaccoonStage::PlayAnimation(const std::string& name) {
    const SkeletonAnimator::Entry entry = Appear(_main)->Play(name, false);
    if (entry) co_await Until([&entry] { return entry->IsComplete(); });
    _main->Play(_animationNames._static, true);
}

// The first group of the other kind.
void MgFightWithRaccoonStage::StartNextArrowMovement() {
    const auto next = std::ranges::find(_actionGroups, !Current()._isAttack, &ActionGroup::_isAttack);
    _state.CurrentActionGroup = static_cast<int>(next - _actionGroups.begin());
    RaiseStateUpdateEvent();
    Current()._arrow->StartMovement(_arrowMovementTime);
}

Routine MgFightWithRaccoonStage::Skip(bool) {
    Current()._arrow->ReturnToInitialPosition(0);
    _state.Health = _maxHealth;
    RaiseStateUpdateEvent();
    UpdateState(_state);
    OnStageCompleted();
    co_await NextFrame();
}

REGISTER_COMPONENT(MgFightWithRaccoonArrow);
REGISTER_COMPONENT(MgFightWithRaccoonStage);
