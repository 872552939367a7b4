#pragma once

#include "kits/places.h"

// From its place over a third point to another place, in two bows that reach `bend` aside. All are seen from the
// parent. Who was carried away meanwhile takes the straight way.
Tween Fly(SceneObject& piece, const Place& from, Vec2 over, const Place& to, float bend, float seconds);
