#include "scenes/effects/random_static_animation_player.h"

#include "core/sound/audio_system.h"
#include "core/spine_utils.h"
#include "engine/animation/animator.h"
#include "engine/base/random.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/named_types.h"
#include "engine/reflection/register.h"

#include <algorithm>
#include <utility>

void IdlePlayer::OnEnabled() {
    if (!Figure() || _animationsNames.empty() || (_returnToBaseStatic && _baseStaticAnimName.empty()))
        return Report::Warning(ReadableName(typeid(*this)) + ": check all fields. " + Object().Path());
    Figure()->SetActive(true);
    StartRoutine(Live());
}

void IdlePlayer::OnDisabled() {
    for (const auto& sound : std::exchange(_playedAudios, {}))
        if (AudioSystem::Instance) AudioSystem::Instance->StopEffect(sound);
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
    Play(_baseStaticAnimAudio, true);
    return Begin(_baseStaticAnimName, true);
}

bool IdlePlayer::PlayRandom() {
    const int index = Random::Get().Range(0, static_cast<int>(_animationsNames.size()));
    if (_returnToBaseStatic && _baseStaticAnimAudio && AudioSystem::Instance)
        AudioSystem::Instance->StopEffect(_baseStaticAnimAudio);
    if (index < std::ssize(_animationsAudios)) Play(_animationsAudios[index], false);
    return Begin(_animationsNames[index], false);
}

void IdlePlayer::Play(const Asset<AudioClip>& sound, bool isLooping) {
    if (!sound || !AudioSystem::Instance) return;
    AudioSystem::Instance->PlayEffectSound(sound, isLooping);
    if (std::find(_playedAudios.begin(), _playedAudios.end(), sound) == _playedAudios.end())
        _playedAudios.push_back(sound);
}

// ---- skeletons

SceneObject* RandomStaticAnimationPlayer::Figure() const { return Skeleton() ? &Skeleton()->Object() : nullptr; }

bool RandomStaticAnimationPlayer::Begin(const std::string& name, bool isResting) {
    return SpineUtils::TryPlayAnimation(Skeleton(), name, isResting, &Object()) != nullptr;
}

Routine RandomStaticAnimationPlayer::WaitForEnd() {
    const auto isOver = std::make_shared<bool>(false);
    SpineUtils::WaitAnimationComplete(Skeleton()->Current(), *this, Skeleton()->Object(), [isOver] { *isOver = true; });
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
