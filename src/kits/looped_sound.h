#pragma once

#include "core/sound/audio_system.h"

// Is heard as long as it lives: in the routine of what makes it, or in a std::optional. An author may leave it out.
class LoopedSound {
public:
    explicit LoopedSound(const Asset<AudioClip>& sound) : _sound(sound) {
        if (_sound) AudioSystem::PlayEffectSound(_sound, true);
    }
    ~LoopedSound() {
        if (_sound) AudioSystem::StopEffect(_sound);
    }
    LoopedSound(const LoopedSound&) = delete;
    LoopedSound& operator=(const LoopedSound&) = delete;

private:
    Asset<AudioClip> _sound;
};
