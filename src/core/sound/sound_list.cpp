#include "core/sound/sound_list.h"

#include "core/sound/audio_system.h"
#include "engine/base/random.h"

Asset<AudioClip> SoundList::AnyClip() const { return Clips[Random::Get().Range(0, static_cast<int>(Clips.size()))]; }

void SoundList::PlayRandomClip() const {
    if (!Clips.empty()) AudioSystem::PlayEffectSound(AnyClip());
}

void SoundList::PlayRandomClip(float minPitch, float maxPitch, float minVolume, bool isRealTime) const {
    if (!Clips.empty()) AudioSystem::PlaySoundRandomly(AnyClip(), minPitch, maxPitch, minVolume, isRealTime);
}
