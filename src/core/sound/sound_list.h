#pragma once

#include "engine/assets/assets.h"
#include "engine/sound/audio_clip.h"

#include <boost/describe/class.hpp>

#include <vector>

// Sounds of one kind, of which any will do. Empty lists are silent.
struct SoundList {
    std::vector<Asset<AudioClip>> Clips;

    void PlayRandomClip() const;
    void PlayRandomClip(float minPitch, float maxPitch, float minVolume, bool isRealTime) const;

private:
    Asset<AudioClip> AnyClip() const;
};
BOOST_DESCRIBE_STRUCT(SoundList, (), (Clips))
