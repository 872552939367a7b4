#include "core/sound/sound_holder.h"

#include "core/sound/audio_system.h"
#include "engine/reflection/register.h"

void SoundHolder::PassClips() {
    if (!AudioSystem::Instance) return;
    std::erase(audioClips, nullptr);
    AudioSystem::Instance->ChangeMusicList(*this);
    if (audioClips.empty()) AudioSystem::Instance->StopAllMusic();
}

REGISTER_COMPONENT(SoundHolder);
