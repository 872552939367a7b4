#pragma once

#include "engine/base/geometry.h"

#include <vector>

// Cogs on a board, and which way each turns.
namespace MG::Elevatorstart {

struct Gear {
    Vec2 position;
    float diameter = 100;
    float ownSpeed = 0;     // of one that drives the others, in degrees a second
    bool isInHand = false;  // then it meshes with nothing
};

bool Mesh(const Gear& a, const Gear& b, float tolerance);
bool Overlap(const Gear& a, const Gear& b, float tolerance);

// The speed of each; a closed ring jams, and so does all that hangs on it.
std::vector<float> Speeds(const std::vector<Gear>& gears, float tolerance);

}  // namespace MG::Elevatorstart
