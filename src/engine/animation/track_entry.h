#pragma once

#include "engine/animation/skeleton.h"
#include "engine/base/event.h"

#include <memory>

class TrackEntry;

// What is told of an animation: that it starts; that it has run through, each time if it loops; that
// another one takes its place before it ever ran through; that it is over, in whatever way.
struct TrackEvents {
    Event<TrackEntry&> onStart, onComplete, onInterrupt, onEnd;
};

// One animation played, or waiting to be played, on a track of a skeleton.
class TrackEntry : public TrackEvents {
public:
    const std::string& Name() const { return _animation->name; }
    const SkeletonAnimation& Animation() const { return *_animation; }
    bool IsLooping() const { return _isLooping; }
    bool IsComplete() const { return _time >= _end - _start; }  // has run through at least once

    // The part of the animation it plays, all of it by default, and how long it has been played.
    float Start() const { return _start; }
    float End() const { return _end; }
    void SetPart(float start, float end);
    float Time() const { return _time; }  // goes on through the loops
    void SetTime(float seconds);
    float AnimationTime() const;  // between start and end

    float TimeScale() const { return _timeScale; }
    void SetTimeScale(float scale) { _timeScale = scale; }
    void SetMixTime(float seconds) { _mixTime = seconds; }  // in which the one before it fades into it

private:
    friend class SkeletonTrack;
    TrackEntry(const Asset<Skeleton>& skeleton, const SkeletonAnimation& animation, bool isLooping);
    int Rounds() const;  // how often it has run through

    Asset<Skeleton> _skeleton;  // keeps the animation
    const SkeletonAnimation* _animation;
    bool _isLooping;
    float _start = 0, _end;
    float _time = 0, _timeScale = 1, _mixTime = 0;
    float _startsAt = 0;  // in the time of the one before it
    int _roundsTold = 0;
};

// The animations of one track: the present one, the one that fades into it and those that wait.
class SkeletonTrack {
public:
    explicit SkeletonTrack(TrackEvents& events) : _events(&events) {}

    std::shared_ptr<TrackEntry> Set(const Asset<Skeleton>& skeleton, const SkeletonAnimation& animation, bool loops);
    std::shared_ptr<TrackEntry> Add(const Asset<Skeleton>& skeleton, const SkeletonAnimation& animation, bool loops,
                                    float delay);
    void Clear();
    void Advance(float seconds);

    const std::shared_ptr<TrackEntry>& Current() const { return _current; }
    const std::shared_ptr<TrackEntry>& Leaving() const { return _leaving; }
    float Weight() const;  // of the present one against the leaving one

private:
    void Begin(std::shared_ptr<TrackEntry> next);
    void Tell(Event<TrackEntry&> TrackEvents::*event, const std::shared_ptr<TrackEntry>& entry);

    TrackEvents* _events;  // heard for all tracks of the skeleton
    std::shared_ptr<TrackEntry> _current, _leaving;
    std::vector<std::shared_ptr<TrackEntry>> _waiting;
    float _mixed = 0;
};
