#pragma once

#include "engine/animation/tween.h"

#include <vector>

// How states name pieces and places: by their index in the stage's list, -1 for one that isn't there.
template <class T, class Wanted>
int IndexOf(const std::vector<Ref<T>>& list, const Wanted* wanted) {
    for (std::size_t i = 0; i < list.size(); ++i)
        if (list[i].Get() == wanted) return static_cast<int>(i);
    return -1;
}

// Pieces and the places on which they lie have one parent.

void PutOn(SceneObject& piece, const SceneObject& place);  // at once
Tween SendTo(SceneObject& piece, const SceneObject& place, float seconds);

// Whether each piece has a place of its own: `places` holds every index below their number once.
bool IsArrangement(const std::vector<int>& places);
