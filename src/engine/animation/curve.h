#pragma once

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <vector>

// A point of a curve. The slopes say how steeply it arrives and leaves, per unit of time; flat ones
// make it come to rest there.
struct CurveKey {
    float time = 0, value = 0;
    float slopeIn = 0, slopeOut = 0;

    friend constexpr bool operator==(const CurveKey&, const CurveKey&) = default;
};
BOOST_DESCRIBE_STRUCT(CurveKey, (), (time, value, slopeIn, slopeOut))

enum class CurveLine { Smooth, Straight, Steps };  // between two keys: by their slopes, or regardless of them
BOOST_DESCRIBE_ENUM(CurveLine, Smooth, Straight, Steps)

enum class CurveWrap { Once, Loop, PingPong };  // beyond its ends: stay, begin again, run back
BOOST_DESCRIBE_ENUM(CurveWrap, Once, Loop, PingPong)

// A value over time, drawn by hand.
struct Curve {
    std::vector<CurveKey> keys;  // by time
    CurveLine line = CurveLine::Smooth;
    CurveWrap before = CurveWrap::Once, after = CurveWrap::Once;

    float At(float time) const;  // 0 without keys

    friend bool operator==(const Curve&, const Curve&) = default;
};
BOOST_DESCRIBE_STRUCT(Curve, (), (keys, line, before, after))
