#pragma once

#include "engine/base/random.h"
#include "engine/objects/missing.h"

#include <algorithm>
#include <limits>
#include <stdexcept>
#include <utility>
#include <vector>

// Random picks and index arithmetic on lists. All chance comes from the engine's one generator, so the
// order of calls decides the draws.
namespace CollectionExtensions {

template <class T>
void Shuffle(std::vector<T>& list) {
    Random::Get().Shuffle(list);
}

template <class T>
void DurstenfeldShuffle(std::vector<T>& list) {  // from the end, with the same draws as Shuffle
    Shuffle(list);
}

template <class T>
void KnuthShuffle(std::vector<T>& list) {  // from the front
    const int count = static_cast<int>(list.size());
    for (int i = 0; i < count; ++i) std::swap(list[i], list[Random::Get().Range(i, count)]);
}

template <class T>
void LinqShuffle(std::vector<T>& list) {  // by a key that each element draws
    std::vector<std::pair<int, T>> drawn;
    for (T& element : list)
        drawn.emplace_back(Random::Get().Range(0, std::numeric_limits<int>::max()), std::move(element));
    std::stable_sort(drawn.begin(), drawn.end(), [](const auto& a, const auto& b) { return a.first < b.first; });
    for (std::size_t i = 0; i < list.size(); ++i) list[i] = std::move(drawn[i].second);
}

template <class T>
T& GetRandomElement(std::vector<T>& list, int& index) {
    if (list.empty()) ThrowBeyondList(&list, 0, 0);
    index = Random::Get().Range(0, static_cast<int>(list.size()));
    return list[index];
}

template <class T>
T& GetRandomElement(std::vector<T>& list) {
    int index;
    return GetRandomElement(list, index);
}

// Every distinct element that is not excluded is as likely as the others. The index counts only those.
template <class T>
T GetRandomElementExcept(const std::vector<T>& list, const std::vector<T>& except, int& index) {
    std::vector<T> candidates;
    const auto has = [](const std::vector<T>& where, const T& what) {
        return std::find(where.begin(), where.end(), what) != where.end();
    };
    for (const T& element : list)
        if (!has(except, element) && !has(candidates, element)) candidates.push_back(element);
    return GetRandomElement(candidates, index);
}

template <class T>
T GetRandomElementExcept(const std::vector<T>& list, const std::vector<T>& except) {
    int index;
    return GetRandomElementExcept(list, except, index);
}

// Walks round in steps of one: behind the last index comes the first, before the first the last.
template <class T>
int GetClampedIndex(const std::vector<T>& list, int value) {
    const int last = static_cast<int>(list.size()) - 1;
    return value > last ? 0 : value < 0 ? last : value;
}

// Walks round in steps of any length; before the first index it counts below zero.
template <class T>
int GetRingIndex(const std::vector<T>& list, int value) {
    if (list.empty()) throw std::out_of_range("an empty list has no ring of indexes");
    return value % static_cast<int>(list.size());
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

// Tables whose keys are things that may be destroyed.
namespace DictionaryExtensions {

template <class Map>
bool HasNullKeys(const Map& dictionary) {
    return std::any_of(dictionary.begin(), dictionary.end(), [](const auto& entry) { return !entry.first; });
}

template <class Map>
void RemoveNullKeys(Map& dictionary) {
    std::erase_if(dictionary, [](const auto& entry) { return !entry.first; });
}

}  // namespace DictionaryExtensions
