#pragma once

#include "engine/assets/assets.h"
#include "engine/objects/component.h"
#include "engine/sound/audio_clip.h"

#include <boost/describe/class.hpp>

#include <vector>

// A scene's music: from its start on these clips are the playlist.
class SoundHolder final : public Component {
    BOOST_DESCRIBE_CLASS(SoundHolder, (Component), (PassClips), (), (audioClips))

public:
    const std::vector<Asset<AudioClip>>& AudioClips() const { return audioClips; }
    void PassClips();  // none left: silence

protected:
    void OnStarted() override { PassClips(); }

private:
    std::vector<Asset<AudioClip>> audioClips;
};
