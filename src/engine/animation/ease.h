#pragma once

#include <boost/describe/enum.hpp>

// How a movement spends its time: In starts gently, Out ends gently.
enum class Ease {
    Linear,
    SineIn,
    SineOut,
    SineInOut,
    QuadIn,
    QuadOut,
    QuadInOut,
    CubicIn,
    CubicOut,
    CubicInOut,
    QuartIn,
    QuartOut,
    QuartInOut,
    QuintIn,
    QuintOut,
    QuintInOut,
    ExpoIn,
    ExpoOut,
    ExpoInOut,
    CircIn,
    CircOut,
    CircInOut,
    BackIn,
    BackOut,
    BackInOut,  // strength: how far it shoots past its end
    ElasticIn,
    ElasticOut,
    ElasticInOut,  // strength: how far it swings
    BounceIn,
    BounceOut,
    BounceInOut,
    Flash  // strength: how many times it runs between start and end; after an even number it is back
};
BOOST_DESCRIBE_ENUM(Ease, Linear, SineIn, SineOut, SineInOut, QuadIn, QuadOut, QuadInOut, CubicIn, CubicOut, CubicInOut,
                    QuartIn, QuartOut, QuartInOut, QuintIn, QuintOut, QuintInOut, ExpoIn, ExpoOut, ExpoInOut, CircIn,
                    CircOut, CircInOut, BackIn, BackOut, BackInOut, ElasticIn, ElasticOut, ElasticInOut, BounceIn,
                    BounceOut, BounceInOut, Flash)

// The way done after a share of the time, both 0..1; exactly 0 at the start and 1 at the end.
// A strength of 0 stands for the usual one.
float Eased(Ease ease, float time, float strength = 0);
