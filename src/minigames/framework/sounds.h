#pragma once

#include "core/sound/audio_system.h"

// A mini-game's effect sound; silent without an audio system or a clip.
inline void PlayEffect(const Asset<AudioClip>& clip) {
    if (clip && AudioSystem::Instance) AudioSystem::Instance->PlayEffectSound(clip);
}
inline void PlayEffect(CommonSounds sound) {
    if (AudioSystem::Instance) AudioSystem::Instance->PlayEffectSound(sound);
}
