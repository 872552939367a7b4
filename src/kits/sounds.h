#pragma once

#include "core/sound/audio_system.h"

// For sounds that an author may leave out.
inline void PlayIfSet(const Asset<AudioClip>& clip) {
    if (clip) AudioSystem::PlayEffectSound(clip);
}
