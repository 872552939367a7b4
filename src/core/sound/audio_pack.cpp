#include "core/sound/audio_pack.h"

#include "engine/reflection/register.h"

REGISTER_RECORD(AudioPack);
