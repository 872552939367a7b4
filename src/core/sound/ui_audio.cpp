#include "core/sound/ui_audio.h"

#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/slider.h"
#include "engine/ui/toggle.h"

#include <algorithm>

void UIAudioTool::MissControl(const char* control) const {
    Report::Warning(Object().Path() + " has no " + control + " component. Audio will not play");
}

UIAudioTool::Way UIAudioTool::ChosenWay() const {
    if (_enablePlayRealTime) return Way::RealTime;
    return _enableAudioSourceOverride && _audioSourceOverride ? Way::OwnSource : Way::Common;
}

bool UIAudioTool::IsBusy(Way way) const {
    if (way == Way::OwnSource) return _audioSourceOverride->IsPlaying();
    if (!AudioSystem::Instance) return true;
    if (way == Way::RealTime) return AudioSystem::Instance->RealTimeSource().IsPlaying();
    const AudioSystem::Sources& sources = AudioSystem::Instance->EffectSources();
    return std::any_of(sources.begin(), sources.end(), [](const auto& source) { return source->IsPlaying(); });
}

void UIAudioTool::PlayClip(const Asset<AudioClip>& clip, Way way) const {
    if (way == Way::RealTime) return AudioSystem::PlayRealTime(clip);
    if (way == Way::Common) return AudioSystem::PlayEffectSound(clip);
    if (!AudioSystem::Instance) return;
    _audioSourceOverride->SetClip(clip);
    _audioSourceOverride->SetVolume(AudioSystem::Instance->AudioEffectsVolume);
    if (_ignorePause) _audioSourceOverride->SetIgnoresPause(true);
    _audioSourceOverride->Play();
}

void UIAudioButton::SetListeners() {
    if (Button* button = Object().Get<Button>())
        button->OnClick.Add(this, &UIAudioButton::OnClick);
    else
        MissControl("Button");
}

void UIAudioToggle::SetListeners() {
    if (Toggle* toggle = Object().Get<Toggle>())
        toggle->OnValueChanged.Add(this, &UIAudioToggle::OnValueChanged);
    else
        MissControl("Toggle");
}

void UIAudioToggle::OnValueChanged(bool isOn) {
    PlayClip(isOn || !_enableCustomDeselect ? _selectedClip : _deselectClip);
}

void UIAudioSlider::SetListeners() {
    if (Slider* slider = Object().Get<Slider>())
        slider->OnValueChanged.Add(this, &UIAudioSlider::OnValueChanged);
    else
        MissControl("Slider");
}

void UIAudioSlider::OnValueChanged(float) {
    if (!_enableSliderValueChangeSound) return;
    const Way way = ChosenWay();
    if (!IsBusy(way)) PlayClip(_valueChangeSound, way);
}

void UIAudioSlider::OnPointerDown(const PointerEvent&) {
    if (_enableSliderClickSound) PlayClip(_sliderClickSound);
}

void UIAudioSlider::OnPointerUp(const PointerEvent&) {
    if (_enableSliderReleaseSound) PlayClip(_sliderReleaseSound);
}

REGISTER_COMPONENT(UIAudioButton);
REGISTER_COMPONENT(UIAudioToggle);
REGISTER_COMPONENT(UIAudioToggleInGroup);
REGISTER_COMPONENT(UIAudioSlider);
