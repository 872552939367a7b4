#include "core/options/options_sounds.h"

#include "core/sound/audio_system.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/sound/audio_source.h"
#include "engine/text/text.h"
#include "engine/ui/slider.h"

#include <cmath>

void SliderValueToText::OnCreated() {
    auto* slider = Object().Get<Slider>();
    if (!slider) return;
    slider->OnValueChanged.Add(this, &SliderValueToText::ShowValue);
    ShowValue(slider->Value());
}

void SliderValueToText::ShowValue(float value) {
    if (_text) _text->SetText(std::to_string(std::lrint(value)) + "%");
}

void SliderHandleSound::OnStarted() {
    if (_audioSource) _audioSource->SetIgnoresPause(true);
}

void SliderHandleSound::OnPointerDown(const PointerEvent&) {
    const bool hasMusic = _isMusic && AudioSystem::Instance && AudioSystem::Instance->MusicSource().IsPlaying();
    if (hasMusic || !PassedClip || !_audioSource) return;
    _audioSource->SetClip(PassedClip);
    _audioSource->Play();
}

void SliderHandleSound::OnPointerExit(const PointerEvent&) {
    if (_audioSource) _audioSource->Stop();
}

void OptionsSoundsScript::OnStarted() {
    for (const SlidersAudiosSources& sample : _setSources)
        if (sample.sliderHandleSound) sample.sliderHandleSound->PassedClip = sample.sliderAudioClip;
}

void OptionsSoundsScript::SetVolume(int channel, float volume) {
    if (channel < std::ssize(_setSources) && _setSources[channel].sliderAudioSource)
        _setSources[channel].sliderAudioSource->SetVolume(volume);
}

REGISTER_COMPONENT(SliderValueToText);
REGISTER_COMPONENT(SliderHandleSound);
REGISTER_COMPONENT(OptionsSoundsScript);
