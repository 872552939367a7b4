#include "core/sound/force_play_audio.h"

#include "engine/base/report.h"
#include "engine/reflection/register.h"

void ForcePlayAudio::OnEnabled() {
    if (_onEnable) PlaySound();
}

void ForcePlayAudio::OnStarted() {
    if (!_onEnable) PlaySound();
}

void ForcePlayAudio::PlaySound() {
    if (!AudioSystem::Instance) return;
    AudioSystem& audio = *AudioSystem::Instance;
    const Asset<AudioClip> clip = _isCommon ? audio.FindClip(_setCommonSound) : _setAudio;
    if (!clip) return Report::Warning(Object().Path() + " has no selected audio");
    switch (_selectedSource) {
        case SelectedAudioSource::Effects:
            return audio.PlayEffectSound(clip, _isLooping);
        case SelectedAudioSource::Environment:
            return audio.PlayEnvironmentSound(clip, _isLooping);
        case SelectedAudioSource::Music:
            return audio.PlayMusic(clip, _isLooping);
        case SelectedAudioSource::Voice:
            return audio.PlayVoice(clip, true);
    }
}

REGISTER_COMPONENT(ForcePlayAudio);
