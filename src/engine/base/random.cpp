#include "engine/base/random.h"

int Random::Range(int from, int beyond) {
    return beyond <= from ? from : std::uniform_int_distribution(from, beyond - 1)(_source);
}

float Random::Range(float from, float to) {
    return from + (to - from) * (static_cast<float>(_source() >> 8) / static_cast<float>(0xFFFFFF));
}
