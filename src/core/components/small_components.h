#pragma once

#include "engine/animation/animator.h"
#include "engine/assets/assets.h"
#include "engine/base/geometry.h"
#include "engine/objects/component.h"
#include "engine/reflection/record.h"

#include <boost/describe/class.hpp>

#include <string>

class Canvas;
class Font;

// Shows a canvas through the game's camera, as soon as there is one.
class SetCameraOnAwake final : public Component {
    BOOST_DESCRIBE_CLASS(SetCameraOnAwake, (Component), (), (), (_canvas))

protected:
    void OnCreated() override;

private:
    void SetCamera();

    Ref<Canvas> _canvas;  // the one on its object or above it if it isn't set
};

// For what only authors need to see.
class DestroyOnAwake final : public Component {
    BOOST_DESCRIBE_CLASS(DestroyOnAwake, (Component), (), (), ())

protected:
    void OnCreated() override;
};

// For what outlives every scene change.
class DontDestroyOnLoadComponent final : public Component {
    BOOST_DESCRIBE_CLASS(DontDestroyOnLoadComponent, (Component), (), (), ())

protected:
    void OnCreated() override;
};

// The game's time runs as usual again, whatever the former scene did to it.
class SetDefaultTimeScale final : public Component {
    BOOST_DESCRIBE_CLASS(SetDefaultTimeScale, (Component), (), (), ())

protected:
    void OnStarted() override;
};

// With this the game writes no log on phones, where nobody reads it.
class SetDebugLogState final : public Component {
    BOOST_DESCRIBE_CLASS(SetDebugLogState, (Component), (), (), (_isActiveInQa))

protected:
    void OnCreated() override;

private:
    bool _isActiveInQa = true;  // for the tools
};

// Turns its object evenly. Pictures are flat: a turn about the x or y axis shows as a change of height or width.
class Rotate final : public Component {
    BOOST_DESCRIBE_CLASS(Rotate, (Component), (), (), (rotationSpeed))

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    Vec3 rotationSpeed;  // about each axis, degrees per second

    Vec3 _scale;      // as it stands in the scene
    Vec2 _wasTurned;  // about x and y
};

// How the lines of a small list look.
class FontSettings final : public Record {
    BOOST_DESCRIBE_CLASS(FontSettings, (), (_font, _defaultColor, _lockColor, _completeColor, _activeColor, _fieldSize),
                         (), ())

public:
    Asset<Font> _font;
    Color _defaultColor, _lockColor, _completeColor, _activeColor;
    Vec4 _fieldSize;  // margins: left, top, right, bottom
};

// Plays an animation of the skeleton on the animator's object, once, whenever its state begins.
class SpineAnimationController final : public StateBehaviour {
    BOOST_DESCRIBE_CLASS(SpineAnimationController, (StateBehaviour), (), (), (animationName, speed))

public:
    void OnStateEntered(Animator& animator) override;

private:
    std::string animationName;
    float speed = 1;
};

// What does nothing by itself, so that scenes with it load.

class OptionsVolumeSet final : public Component {
    BOOST_DESCRIBE_CLASS(OptionsVolumeSet, (Component), (), (), (sliderMus, sliderSFX))
    Ref<SceneObject> sliderMus, sliderSFX;
};

class CheckSoundDevices final : public Component {
    BOOST_DESCRIBE_CLASS(CheckSoundDevices, (Component), (), (), ())
};

class CameraEffectsController final : public Component {
    BOOST_DESCRIBE_CLASS(CameraEffectsController, (Component), (), (), (_cameraProfile))
    std::string _cameraProfile;
};
