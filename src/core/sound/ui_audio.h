#pragma once

#include "core/sound/audio_system.h"
#include "engine/input/pointer_events.h"

// The sounds of controls: each of these stands beside a button, toggle or slider and listens to it.

class UIAudioTool : public Component {
    BOOST_DESCRIBE_CLASS(UIAudioTool, (Component), (), (),
                         (_enablePlayRealTime, _enableAudioSourceOverride, _audioSourceOverride, _ignorePause))

protected:
    enum class Way { RealTime, OwnSource, Common };

    void OnCreated() override { SetListeners(); }
    virtual void SetListeners() = 0;
    void MissControl(const char* control) const;

    Way ChosenWay() const;
    bool IsBusy(Way way) const;  // something sounds there already
    void PlayClip(const Asset<AudioClip>& clip, Way way) const;
    void PlayClip(const Asset<AudioClip>& clip) const { PlayClip(clip, ChosenWay()); }

private:
    bool _enablePlayRealTime = false, _enableAudioSourceOverride = false, _ignorePause = false;
    Ref<AudioSource> _audioSourceOverride;
};

class UIAudioButton final : public UIAudioTool {
    BOOST_DESCRIBE_CLASS(UIAudioButton, (UIAudioTool), (), (), (_selectedClip))

protected:
    void SetListeners() override;

private:
    void OnClick() { PlayClip(_selectedClip); }

    Asset<AudioClip> _selectedClip;
};

class UIAudioToggle : public UIAudioTool {
    BOOST_DESCRIBE_CLASS(UIAudioToggle, (UIAudioTool), (), (), (_selectedClip, _enableCustomDeselect, _deselectClip))

protected:
    void SetListeners() override;
    virtual void OnValueChanged(bool isOn);

private:
    Asset<AudioClip> _selectedClip, _deselectClip;
    bool _enableCustomDeselect = false;
};

// Of a group only the toggle that turns on sounds.
class UIAudioToggleInGroup final : public UIAudioToggle {
    BOOST_DESCRIBE_CLASS(UIAudioToggleInGroup, (UIAudioToggle), (), (), ())

protected:
    void OnValueChanged(bool isOn) override {
        if (isOn) UIAudioToggle::OnValueChanged(isOn);
    }
};

// While one sound of a changing value lasts, the next changes are silent.
class UIAudioSlider final : public UIAudioTool, public IPointerDown, public IPointerUp {
    BOOST_DESCRIBE_CLASS(UIAudioSlider, (UIAudioTool), (), (),
                         (_enableSliderValueChangeSound, _enableSliderClickSound, _enableSliderReleaseSound,
                          _valueChangeSound, _sliderClickSound, _sliderReleaseSound))

public:
    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;

protected:
    void SetListeners() override;

private:
    void OnValueChanged(float);

    bool _enableSliderValueChangeSound = false, _enableSliderClickSound = false, _enableSliderReleaseSound = false;
    Asset<AudioClip> _valueChangeSound, _sliderClickSound, _sliderReleaseSound;
};
