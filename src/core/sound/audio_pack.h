#pragma once

#include "core/sound/common_sounds.h"
#include "engine/assets/assets.h"
#include "engine/sound/audio_clip.h"

#include <boost/describe/class.hpp>

#include <vector>

struct AudioInfo {
    CommonSounds key = CommonSounds::main_menu_env;
    Asset<AudioClip> clip;
};
BOOST_DESCRIBE_STRUCT(AudioInfo, (), (key, clip))

struct AudioPack {
    std::vector<AudioInfo> audioInfos;
};
BOOST_DESCRIBE_STRUCT(AudioPack, (), (audioInfos))
