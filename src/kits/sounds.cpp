#include "kits/sounds.h"

#include "engine/base/random.h"

#include <numeric>

int SoundRound::Next(int count) {
    std::erase_if(_left, [count](int sound) { return sound >= count; });
    if (_left.empty()) {
        _left.resize(count);
        std::iota(_left.begin(), _left.end(), 0);
        Random::Get().Shuffle(_left);
    }
    if (_left.empty()) return -1;
    const int next = _left.back();
    _left.pop_back();
    return next;
}
