#pragma once

#include "engine/animation/tween.h"

#include <vector>

// Pieces and the places on which they lie have one parent.

void PutOn(SceneObject& piece, const SceneObject& place);  // at once
Tween SendTo(SceneObject& piece, const SceneObject& place, float seconds);

// Whether each piece has a place of its own: `places` holds every index below their number once.
bool IsArrangement(const std::vector<int>& places);
