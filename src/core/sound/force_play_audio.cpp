#include "core/sound/force_play_audio.h"

#include "engine/base/report.h"
#include "engine/reflection/register.h"

#include <algorithm>

namespace {

bool IsLoopOf(const AudioSystem::Sources& sources, const Asset<AudioClip>& clip) {
    return std::ranges::any_of(
        sources, [&](const auto& one) { return one->IsLooping() && one->IsPlaying() && one->Clip() == clip; });
}

}  // namespace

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
    // A loop goes on when its object is switched off. Begun anew each time, it would soon have taken all sources.
    if (_onEnable && _isLooping &&
        (IsLoopOf(audio.EffectSources(), clip) || IsLoopOf(audio.EnvironmentSources(), clip)))
        return;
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
