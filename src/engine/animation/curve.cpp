/*
 * Reads a curve at a time: a time beyond the keys is first wrapped into their range, then the keys
 * around it are found and the value is drawn between them.
 */
#include "engine/animation/curve.h"

#include <algorithm>
#include <cmath>

namespace {

float Wrapped(float time, float first, float last, CurveWrap wrap) {
    const float length = last - first;
    if (wrap == CurveWrap::Once || length <= 0) return std::clamp(time, first, last);
    // With keys from 0 to 2, time 2.5 gives round 1 and within 0.5: Loop reads at 0.5, PingPong at
    // 1.5.
    const float round = std::floor((time - first) / length);
    const float within = time - first - round * length;
    // Before the first key round is negative and fmod(-1, 2) is -1, hence the test against 0.
    const bool isGoingBack = wrap == CurveWrap::PingPong && std::fmod(round, 2.0f) != 0;
    return first + (isGoingBack ? length - within : within);
}

}  // namespace

float Curve::At(float time) const {
    if (keys.empty()) return 0;
    const float first = keys.front().time, last = keys.back().time;
    if (time < first) time = Wrapped(time, first, last, before);
    if (time > last) time = Wrapped(time, first, last, after);

    // Finds the first key later than time, so of two keys at one time the last counts and span
    // stays above 0.
    const auto next = std::upper_bound(keys.begin(), keys.end(), time,
                                       [](float time, const CurveKey& key) { return time < key.time; });
    if (next == keys.begin()) return keys.front().value;
    const CurveKey& a = next[-1];
    if (next == keys.end() || line == CurveLine::Steps) return a.value;
    const CurveKey& b = *next;
    const float span = b.time - a.time, t = (time - a.time) / span;
    if (line == CurveLine::Straight) return a.value + (b.value - a.value) * t;
    const float s = 1 - t;  // a Bezier curve whose controls lie a third of the way along the slopes
    return s * s * s * a.value + 3 * s * s * t * (a.value + a.slopeOut * span / 3) +
           3 * s * t * t * (b.value - b.slopeIn * span / 3) + t * t * t * b.value;
}
