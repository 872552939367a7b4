#pragma once

#include "engine/animation/tween.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// A wave that runs along the LineRenderer beside it.
class WaveLine : public Component {
    BOOST_DESCRIBE_CLASS(WaveLine, (Component), (ResetColor), (), (_waveSpeed, _length, _pointsPerLength))

public:
    static constexpr float ChangeTime = 0.25f;  // from one form to another

    Tween SetAlpha(float value);
    void ResetColor() { SetAlpha(1); }

protected:
    void OnLateUpdate() override;
    virtual float Amplitude(float x) const = 0;
    virtual float Frequency() const = 0;

private:
    float _waveSpeed = 1, _length = 0;  // from -_length to _length
    float _pointsPerLength = 1;         // what of it lies between two points, halved
    float _ownAlpha = 0;
};

// What lights up for a moment when it is pressed. A press in between begins it anew.
class Flash {
public:
    void Run(const Ref<Tintable>& picture);

private:
    Tween _tween;
};
