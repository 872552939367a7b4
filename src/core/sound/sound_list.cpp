#include "core/sound/sound_list.h"

#include "core/sound/audio_system.h"
#include "engine/base/random.h"

// An empty one is silent, too.
Asset<AudioClip> SoundList::AnyClip() const {
    return Clips.empty() ? nullptr : Clips[Random::Get().Range(0, static_cast<int>(Clips.size()))];
}

void SoundList::PlayRandomClip() const {
    if (const auto clip = AnyClip()) AudioSystem::PlayEffectSound(clip);
}

void SoundList::PlayRandomClip(float minPitch, float maxPitch, float minVolume, bool isRealTime) const {
    if (const auto clip = AnyClip()) AudioSystem::PlaySoundRandomly(clip, minPitch, maxPitch, minVolume, isRealTime);
}
