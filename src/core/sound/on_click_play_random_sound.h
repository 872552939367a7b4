#pragma once

#include "core/sound/sound_list.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"

#include <boost/describe/enum.hpp>

// One of its sounds at every click on its object.
class OnClickPlayRandomSound final : public Component, public IPointerClick, public IPointerDown, public IPointerUp {
    BOOST_DESCRIBE_CLASS(OnClickPlayRandomSound, (Component), (PlaySound), (),
                         (_sounds, _isRandomPitch, _minPitch, _maxPitch, _isRandomVolume, _minVolume, _isRealTime,
                          _inputType))

public:
    enum INPUTTYPE { CLICK, DOWN, UP };
    BOOST_DESCRIBE_NESTED_ENUM(INPUTTYPE, CLICK, DOWN, UP)

    void PlaySound();

    void OnPointerClick(const PointerEvent&) override { Hear(CLICK); }
    void OnPointerDown(const PointerEvent&) override { Hear(DOWN); }
    void OnPointerUp(const PointerEvent&) override { Hear(UP); }

protected:
    void OnStarted() override;

private:
    void Hear(INPUTTYPE input) {
        if (input == _inputType) PlaySound();
    }

    SoundList _sounds;
    bool _isRandomPitch = false, _isRandomVolume = false, _isRealTime = false;
    float _minPitch = -0.2f, _maxPitch = 0.2f, _minVolume = 0.8f;
    INPUTTYPE _inputType = DOWN;  // the one that most handlers of its object wait for, if there is one
};
