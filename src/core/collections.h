#pragma once

#include "engine/base/random.h"

#include <algorithm>
#include <vector>

// Random picks and index arithmetic on lists. All chance comes from the engine's one generator, so the
// order of calls decides the draws.
namespace CollectionExtensions {

template <class T>
void Shuffle(std::vector<T>& list) {
    Random::Get().Shuffle(list);
}

template <class T>
T& GetRandomElement(std::vector<T>& list) {
    return list.at(Random::Get().Range(0, static_cast<int>(list.size())));
}

// Every distinct element that is not excluded is as likely as the others.
template <class T>
T GetRandomElementExcept(const std::vector<T>& list, const std::vector<T>& except) {
    std::vector<T> candidates;
    const auto has = [](const std::vector<T>& where, const T& what) {
        return std::find(where.begin(), where.end(), what) != where.end();
    };
    for (const T& element : list)
        if (!has(except, element) && !has(candidates, element)) candidates.push_back(element);
    return GetRandomElement(candidates);
}

// Walks round in steps of one: behind the last index comes the first, before the first the last.
template <class T>
int GetClampedIndex(const std::vector<T>& list, int value) {
    const int last = static_cast<int>(list.size()) - 1;
    return value > last ? 0 : value < 0 ? last : value;
}

// Takes an element out and puts it back just before the one that stood at `second`.
template <class T>
void Swap(std::vector<T>& list, int first, int second) {
    const auto from = list.begin() + first, to = list.begin() + second;
    if (first < second)
        std::rotate(from, from + 1, to);
    else
        std::rotate(to, from, from + 1);
}

}  // namespace CollectionExtensions
