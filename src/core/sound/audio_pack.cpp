#include "core/sound/audio_pack.h"

#include "engine/reflection/json_asset.h"

REGISTER_ASSET_LOADER(AudioPack, OpenJsonAsset<AudioPack>, ".json");
