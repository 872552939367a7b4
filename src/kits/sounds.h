#pragma once

#include "core/sound/audio_system.h"
#include "engine/base/list.h"

#include <vector>

// For sounds that an author may leave out.
inline void PlayIfSet(const Asset<AudioClip>& clip) {
    if (clip) AudioSystem::PlayEffectSound(clip);
}

// Or the one that is usual there.
inline void PlayOwnOr(const Asset<AudioClip>& own, CommonSounds usual) {
    if (own)
        AudioSystem::PlayEffectSound(own);
    else
        AudioSystem::PlayEffectSound(usual);
}

// Each sound of a list comes once, in any order, before one comes again.
class SoundRound {
public:
    int Next(int count);  // which one of so many; -1 of none
    void Play(const std::vector<Asset<AudioClip>>& sounds) {
        if (!sounds.empty()) PlayIfSet(sounds[Next(static_cast<int>(sounds.size()))]);
    }

private:
    List<int> _left;
};
