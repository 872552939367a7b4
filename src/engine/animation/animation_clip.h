#pragma once

#include "engine/animation/curve.h"
#include "engine/assets/assets.h"
#include "engine/objects/ref.h"

#include <string>
#include <variant>
#include <vector>

class Pictured;
class SceneObject;
class Tintable;
struct Sprite;

// What a clip can change: the local place of an object, and the colour or the sprite of what it shows.
enum class ClipField { X, Y, Z, Angle, Scale, ScaleX, ScaleY, Red, Green, Blue, Alpha, Active, Sprite };
BOOST_DESCRIBE_ENUM(ClipField, X, Y, Z, Angle, Scale, ScaleX, ScaleY, Red, Green, Blue, Alpha, Active, Sprite)

using ClipValue = std::variant<float, Asset<Sprite>>;

struct ClipTrack {
    std::string path;  // from the animated object, "" for itself
    ClipField field = ClipField::X;
    Curve curve;
    std::vector<Asset<Sprite>> sprites;  // for the field Sprite, whose curve counts them from 0

    ClipValue At(float time) const;
};
BOOST_DESCRIBE_STRUCT(ClipTrack, (), (path, field, curve, sprites))

// Calls a method of a component on the animated object.
struct ClipEvent {
    float time = 0;
    std::string method;
};
BOOST_DESCRIBE_STRUCT(ClipEvent, (), (time, method))

// A prepared movement of an object and those below it, authored in content/clips/.
class AnimationClip {
    BOOST_DESCRIBE_CLASS(AnimationClip, (), (), (), (_length, _isLooping, _tracks, _events))

public:
    AnimationClip() = default;
    AnimationClip(std::string name, float length, bool isLooping, std::vector<ClipTrack> tracks,
                  std::vector<ClipEvent> events = {});

    const std::string& Name() const { return _name; }  // its file's
    float Length() const { return _length; }           // in seconds
    bool IsLooping() const { return _isLooping; }
    bool IsEmpty() const { return _tracks.empty(); }
    const std::vector<ClipTrack>& Tracks() const { return _tracks; }
    const std::vector<ClipEvent>& Events() const { return _events; }

    void Sample(SceneObject& object, float seconds) const;  // shows that moment at once, inactive objects too

private:
    std::string _name;
    float _length = 0;
    bool _isLooping = false;
    std::vector<ClipTrack> _tracks;
    std::vector<ClipEvent> _events;
};

// The one value behind a track, found once.
class ClipTarget {
public:
    ClipTarget() = default;
    ClipTarget(SceneObject& object, ClipField field);
    ClipValue Read() const;
    void Write(const ClipValue& value) const;  // nothing if the object is gone

    friend bool operator==(const ClipTarget&, const ClipTarget&) = default;

private:
    Ref<SceneObject> _object;
    ClipField _field{};
    Ref<Tintable> _tint;
    Ref<Pictured> _pictured;
};

// A clip at work on an object.
class PlayingClip {
public:
    PlayingClip() = default;
    PlayingClip(Asset<AnimationClip> clip, SceneObject& object);

    const Asset<AnimationClip>& Clip() const { return _clip; }
    const std::vector<ClipTarget>& Targets() const { return _targets; }
    float Time() const { return _time; }
    bool HasEnded() const;

    void SetTime(float seconds);  // shown with the next step
    void Advance(float seconds);  // shows where it comes to, then raises the events on the way

private:
    void Raise(float from, float to);

    Asset<AnimationClip> _clip;
    Ref<SceneObject> _object;
    std::vector<ClipTarget> _targets;  // as the clip's tracks
    float _time = 0;
    bool _isFresh = true;  // its present moment has not been shown
};
