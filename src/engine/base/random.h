#pragma once

#include "engine/base/service.h"

#include <cstdint>
#include <random>
#include <utility>

// The one source of chance in the game: seeded, a whole session can be played again.
class Random : public Service<Random> {
public:
    explicit Random(std::uint32_t seed = std::random_device{}()) : _source(seed) {}

    void Seed(std::uint32_t seed) { _source.seed(seed); }
    int Range(int from, int beyond);    // `beyond` itself never comes; an empty range gives `from`
    float Range(float from, float to);  // both ends may come

    template <class List>
    void Shuffle(List& list) {
        for (int last = static_cast<int>(list.size()) - 1; last > 0; --last) {
            using std::swap;
            swap(list[last], list[Range(0, last + 1)]);
        }
    }

private:
    std::mt19937 _source;
};
