/*
 * Keeps the time of playing animations and hands a track over from one entry to the next. A track
 * has one current entry, at most one leaving entry that fades out, and a queue. Changes of the
 * current entry go through Begin, which tells the listeners; these may play something at once, so
 * the state is checked again after telling.
 */
#include "engine/animation/track_entry.h"

#include <cmath>
#include <utility>

constexpr float Rounding = 1e-5f;  // added-up frames never miss an end by a hair

TrackEntry::TrackEntry(const Asset<Skeleton>& skeleton, const SkeletonAnimation& animation, bool isLooping)
    : _skeleton(skeleton), _animation(&animation), _isLooping(isLooping), _end(animation.length) {}

void TrackEntry::SetPart(float start, float end) {
    _start = start;
    _end = std::max(start, end);
}

// Set to the very end, it tells of its completion with the next update.
void TrackEntry::SetTime(float seconds) {
    _time = seconds;
    const float length = _end - _start;
    // For a loop of length 2, time 5 counts 2 rounds as told, while time 4 counts 1, so that the
    // round ending there is still told.
    _roundsTold = _isLooping && length > 0 ? std::max(static_cast<int>(std::ceil(_time / length)) - 1, 0) : 0;
}

float TrackEntry::AnimationTime() const {
    const float length = _end - _start;
    if (length <= 0) return _start;
    return _start + (_isLooping ? std::fmod(_time, length) : std::min(_time, length));
}

int TrackEntry::Rounds() const {
    const float length = _end - _start;
    if (_time + Rounding < length) return 0;
    // A loop without length counts as one round instead of dividing by 0.
    return _isLooping && length > 0 ? static_cast<int>((_time + Rounding) / length) : 1;
}

std::shared_ptr<TrackEntry> SkeletonTrack::Set(const Asset<Skeleton>& skeleton, const SkeletonAnimation& animation,
                                               bool loops) {
    _waiting.clear();
    std::shared_ptr<TrackEntry> entry(new TrackEntry(skeleton, animation, loops));
    Begin(entry);
    return entry;
}

// A delay counts from the start of the animation before it; without one it follows at that one's end, or
// at the end of its present round.
std::shared_ptr<TrackEntry> SkeletonTrack::Add(const Asset<Skeleton>& skeleton, const SkeletonAnimation& animation,
                                               bool loops, float delay) {
    const auto& last = _waiting.empty() ? _current : _waiting.back();
    if (!last) return Set(skeleton, animation, loops);
    std::shared_ptr<TrackEntry> entry(new TrackEntry(skeleton, animation, loops));
    // A loop of length 2 at time 5 has finished 2 rounds, so the new entry starts at 3 * 2 = 6; a
    // delay of -0.5 makes it 5.5.
    const int rounds = last->_isLooping ? last->Rounds() + 1 : 1;
    entry->_startsAt = delay > 0 ? delay : std::max((last->_end - last->_start) * rounds + delay, 0.0f);
    _waiting.push_back(entry);
    return entry;
}

void SkeletonTrack::Clear() {
    _waiting.clear();
    Begin(nullptr);
}

void SkeletonTrack::Begin(std::shared_ptr<TrackEntry> next) {
    const auto before = std::exchange(_current, next);
    // Only one entry can fade at a time, so one that was still leaving ends at once.
    if (const auto gone = std::exchange(_leaving, before)) Tell(&TrackEvents::onEnd, gone);
    _mixed = 0;
    if (before && before->Rounds() == 0) Tell(&TrackEvents::onInterrupt, before);
    // A listener told above may already have played something else; then next is not told of a
    // start.
    if (next && _current == next) Tell(&TrackEvents::onStart, next);
    if (!next && _leaving == before) Tell(&TrackEvents::onEnd, std::exchange(_leaving, nullptr));
}

float SkeletonTrack::Weight() const {
    return _leaving && _current && _mixed < _current->_mixTime ? _mixed / _current->_mixTime : 1;
}

void SkeletonTrack::Advance(float seconds) {
    const auto entry = _current;
    if (!entry) return;
    _mixed += seconds;
    if (_leaving) {
        _leaving->_time += seconds * _leaving->_timeScale;
        if (Weight() == 1) Tell(&TrackEvents::onEnd, std::exchange(_leaving, nullptr));
    }

    entry->_time += seconds * entry->_timeScale;
    // A long step may finish several rounds, each told on its own until a listener plays something
    // else.
    while (_current == entry && entry->_roundsTold < entry->Rounds()) {
        ++entry->_roundsTold;
        Tell(&TrackEvents::onComplete, entry);
    }
    if (_current != entry || _waiting.empty() || entry->_time + Rounding < _waiting.front()->_startsAt) return;

    const auto next = _waiting.front();
    // Taken out before Begin, whose listeners may change the queue.
    _waiting.erase(_waiting.begin());
    // The time run past the start is carried over through both time scales: 0.1 too far at scale 2
    // is 0.05 seconds, which a next entry at scale 1 begins with.
    if (entry->_timeScale > 0)
        next->_time = std::max(entry->_time - next->_startsAt, 0.0f) / entry->_timeScale * next->_timeScale;
    Begin(next);
}

void SkeletonTrack::Tell(Event<TrackEntry&> TrackEvents::*event, const std::shared_ptr<TrackEntry>& entry) {
    const auto kept = entry;  // a listener may drop it
    if (!kept) return;
    (kept.get()->*event)(*kept);
    (_events->*event)(*kept);
}
