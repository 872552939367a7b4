#include "core/sound/sound_holder.h"

#include "core/sound/audio_system.h"
#include "engine/reflection/register.h"

void SoundHolder::PassClips() {
    if (!AudioSystem::Instance) return;
    std::erase(audioClips, nullptr);
    if (audioClips.empty())
        AudioSystem::Instance->StopAllMusic();
    else
        AudioSystem::Instance->ChangeMusicList(*this);
}

REGISTER_COMPONENT(SoundHolder);
