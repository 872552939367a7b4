#include "scenes/effects/random_static_animation_player.h"

#include "core/sound/audio_system.h"
#include "core/spine_utils.h"
#include "engine/animation/animator.h"
#include "engine/base/random.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/named_types.h"
#include "engine/reflection/register.h"

void IdlePlayer::OnEnabled() {
    if (!Figure() || _animationsNames.empty() || (_returnToBaseStatic && _baseStaticAnimName.empty()))
        return Report::Warning(ReadableName(typeid(*this)) + ": check all fields. " + Object().Path());
    Figure()->SetActive(true);
    StartRoutine(Live());
}

void IdlePlayer::OnDisabled() {
    ChangeSound(nullptr, false);
    StopAllRoutines();
}

// It ends with the first animation that is missing.
Routine IdlePlayer::Live() {
    while (Rest()) {
        co_await Seconds(Random::Get().Range(_minTime, _maxTime));
        if (!PlayRandom()) break;
        co_await WaitForEnd();
    }
}

bool IdlePlayer::Rest() {
    if (!_returnToBaseStatic) return true;
    ChangeSound(_baseStaticAnimAudio, true);
    return Begin(_baseStaticAnimName, true);
}

bool IdlePlayer::PlayRandom() {
    const int index = Random::Get().Range(0, static_cast<int>(_animationsNames.size()));
    ChangeSound(index < std::ssize(_animationsAudios) ? _animationsAudios[index] : nullptr, false);
    return Begin(_animationsNames[index], false);
}

void IdlePlayer::ChangeSound(const Asset<AudioClip>& sound, bool isLooping) {
    const Asset<AudioClip> former = std::exchange(_currentPlayingAudio, sound);
    if (!AudioSystem::Instance) return;
    if (former) AudioSystem::Instance->StopEffect(former);
    if (sound) AudioSystem::Instance->PlayEffectSound(sound, isLooping);
}

// ---- skeletons

SceneObject* RandomStaticAnimationPlayer::Figure() const {
    return _skeletonAnimation ? &_skeletonAnimation->Object() : nullptr;
}

bool RandomStaticAnimationPlayer::Begin(const std::string& name, bool isResting) {
    return SpineUtils::TryPlayAnimation(_skeletonAnimation, name, isResting, &Object()) != nullptr;
}

Routine RandomStaticAnimationPlayer::WaitForEnd() {
    const auto isOver = std::make_shared<bool>(false);
    SpineUtils::WaitAnimationComplete(_skeletonAnimation->Current(), *this, _skeletonAnimation->Object(),
                                      [isOver] { *isOver = true; });
    const auto hasEnded = [isOver] { return *isOver; };
    co_await Until{hasEnded};
}

// ---- clips

SceneObject* RandomStaticClipAnimationPlayer::Figure() const { return _animator ? &_animator->Object() : nullptr; }

bool RandomStaticClipAnimationPlayer::Begin(const std::string& name, bool) {
    const auto clip = _animator ? _animator->FindClip(name) : nullptr;
    if (!clip) return false;
    _animator->SetEnabled(true);
    _animator->Play(name);
    _length = clip->length;
    return true;
}

Routine RandomStaticClipAnimationPlayer::WaitForEnd() { co_await Seconds(_length); }

void RandomStaticClipAnimationPlayer::OnDisabled() {
    IdlePlayer::OnDisabled();
    if (_animator) _animator->ResetToDefaults();
}

REGISTER_COMPONENT(RandomStaticAnimationPlayer);
REGISTER_COMPONENT(RandomStaticClipAnimationPlayer);
