#pragma once

#include "core/common_sounds.h"
#include "core/singleton.h"
#include "engine/assets/assets.h"

class AudioClip;

// All the game's sound, by channels: music, voice, effects, environment, and one that plays on in a pause.
class AudioSystem : public PersistentSingleton<AudioSystem> {
public:
    float AudioMusicVolume = 0, AudioEffectsVolume = 0, AudioEnvironmentVolume = 0, AudioVoiceVolume = 0;

    // Silent without an audio system.
    static void PlayEffectSound(CommonSounds) {}
    static void PlayEffectSound(const Asset<AudioClip>&, bool /*isLoop*/ = false, float /*volume*/ = 1,
                                float /*pitch*/ = 1) {}
    static void PlayRealTime(CommonSounds) {}
    static void StopEffect(const Asset<AudioClip>&) {}
    static void StopAllVoices(bool /*smoothing*/) {}
    static void StopAllEffects() {}
};
