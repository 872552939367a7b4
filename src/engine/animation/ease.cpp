/*
 * Turns a share of the time into a share of the way. Eased splits the Ease value into a family and
 * a direction and derives Out and InOut from the family's In curve. Flash goes its own way through
 * ToAndFro.
 */
#include "engine/animation/ease.h"

#include "engine/base/geometry.h"

namespace {

// Each family is written once, as its In curve; Out is that turned round, InOut one half of each.
enum Family { Linear, Sine, Quad, Cubic, Quart, Quint, Expo, Circ, Back, Elastic, Bounce };

float BounceBack(float t) {  // the height of a ball that falls, then leaps ever lower
    const auto leap = [t](float middle, float height) {
        const float d = t - middle;
        return 7.5625f * d * d + height;
    };
    // 7.5625 is 2.75 squared, so the leaps join at height 1: at t = 1 / 2.75 the first gives 1 and
    // the second 0.25 + 0.75.
    if (t < 1 / 2.75f) return leap(0, 0);
    if (t < 2 / 2.75f) return leap(1.5f / 2.75f, 0.75f);
    if (t < 2.5f / 2.75f) return leap(2.25f / 2.75f, 0.9375f);
    return leap(2.625f / 2.75f, 0.984375f);
}

float In(Family family, float t, float strength) {
    switch (family) {
        case Linear:
            return t;
        case Sine:
            return 1 - std::cos(t * Pi / 2);
        case Quad:
            return t * t;
        case Cubic:
            return t * t * t;
        case Quart:
            return t * t * t * t;
        case Quint:
            return t * t * t * t * t;
        case Expo:
            // Gives 2^-10 at t = 0, not 0; Eased answers both ends itself.
            return std::pow(2.0f, 10 * (t - 1));
        case Circ:
            return 1 - std::sqrt(1 - t * t);
        case Back: {
            const float overshoot = strength == 0 ? 1.70158f : strength;
            return t * t * ((overshoot + 1) * t - overshoot);
        }
        case Elastic: {
            // A swing of at least 1 keeps 1 / swing within the range of asin; the lead then makes
            // the curve reach 1 at t = 1.
            const float swing = std::max(strength, 1.0f), period = 0.3f;
            const float lead = period / (2 * Pi) * std::asin(1 / swing);
            return -swing * std::pow(2.0f, 10 * (t - 1)) * std::sin((t - 1 - lead) * 2 * Pi / period);
        }
        case Bounce:
            return 1 - BounceBack(1 - t);
    }
    return t;
}

// With 2 legs, t = 0.6 gives way 1.2: leg 1 is odd and runs back, so the result is 0.8.
float ToAndFro(float t, float legs) {
    const float way = t * (legs == 0 ? 1 : legs);
    const float leg = std::min(std::floor(way), std::max(legs, 1.0f) - 1);
    return static_cast<int>(leg) % 2 == 0 ? way - leg : 1 - (way - leg);
}

}  // namespace

float Eased(Ease ease, float time, float strength) {
    // Comes before the checks of the ends, since an even number of legs ends at 0, not 1.
    if (ease == Ease::Flash) return ToAndFro(std::clamp(time, 0.0f, 1.0f), strength);
    if (time <= 0) return 0;
    if (time >= 1) return 1;
    if (ease == Ease::Linear) return time;
    // BackOut is 23: place 22 gives 22 / 3 + 1 = 8, Back, and 22 % 3 = 1, Out. Both enums must
    // keep their order for this.
    const int place = static_cast<int>(ease) - 1;
    const Family family = static_cast<Family>(place / 3 + 1);
    switch (place % 3) {
        case 0:
            return In(family, time, strength);
        case 1:
            return 1 - In(family, 1 - time, strength);
        default:
            // QuadInOut at 0.75 gives 1 - 0.25 / 2 = 0.875.
            return time < 0.5f ? In(family, 2 * time, strength) / 2 : 1 - In(family, 2 - 2 * time, strength) / 2;
    }
}
