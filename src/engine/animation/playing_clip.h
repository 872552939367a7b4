#pragma once

#include "engine/animation/animation_clip.h"

class Pictured;
class Tintable;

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
    void ShowEnd() const;         // without events

private:
    static void Raise(const AnimationClip& clip, const Ref<SceneObject>& object, float from, float to);

    Asset<AnimationClip> _clip;
    Ref<SceneObject> _object;
    std::vector<ClipTarget> _targets;  // as the clip's tracks
    float _time = 0;
    bool _isFresh = true;  // its present moment has not been shown
};
