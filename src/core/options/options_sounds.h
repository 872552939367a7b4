#pragma once

#include "engine/assets/assets.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <vector>

class AudioClip;
class AudioSource;
class Slider;
class Text;

// Shows the value of the slider on its object, as "50%".
class SliderValueToText final : public Component {
    BOOST_DESCRIBE_CLASS(SliderValueToText, (Component), (), (), (_text))

public:
    void ShowValue(float value);

protected:
    void OnCreated() override;

private:
    Ref<Text> _text;
};

// Lets the player hear how loud it is while the slider on its object is held.
class SliderHandleSound final : public Component, public IPointerDown, public IPointerExit {
    BOOST_DESCRIBE_CLASS(SliderHandleSound, (Component), (), (), (_audioSource, _isMusic))

public:
    Asset<AudioClip> PassedClip;

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override;

protected:
    void OnStarted() override;

private:
    Ref<AudioSource> _audioSource;
    bool _isMusic = false;  // needs no sample while there is music
};

struct SlidersAudiosSources {
    Ref<SliderHandleSound> sliderHandleSound;
    Ref<AudioSource> sliderAudioSource;
    Asset<AudioClip> sliderAudioClip;
};
BOOST_DESCRIBE_STRUCT(SlidersAudiosSources, (), (sliderHandleSound, sliderAudioSource, sliderAudioClip))

// The samples of the volumes, in the order music, effects, environment, voice.
class OptionsSoundsScript final : public Component {
    BOOST_DESCRIBE_CLASS(OptionsSoundsScript, (Component), (), (), (_setSources))

public:
    void SetVolume(int channel, float volume);

protected:
    void OnStarted() override;

private:
    std::vector<SlidersAudiosSources> _setSources;
};
