#pragma once

#include "engine/base/geometry.h"

#include <vector>

class SceneObject;

// Side by side in rows that fill their room, however many there are.
void PlaceInRows(const std::vector<SceneObject*>& things, int rows, Vec2 room);
