#pragma once

#include "engine/drawing/mesh.h"

#include <boost/describe/enum.hpp>

// How a picture appears bit by bit. The origin is counted as follows:
//   Horizontal: left, right              Radial90: the corners, from the lower left with the clock
//   Vertical: bottom, top                Radial180: the middles of the edges: bottom, left, top, right
//                                        Radial360: where the hand starts: bottom, right, top, left
enum class FillMethod { None, Horizontal, Vertical, Radial90, Radial180, Radial360 };
BOOST_DESCRIBE_ENUM(FillMethod, None, Horizontal, Vertical, Radial90, Radial180, Radial360)

struct Fill {
    FillMethod method = FillMethod::None;
    int origin = 0;
    float amount = 1;
    bool isClockwise = true;
};

// Cuts off the triangles what is not filled yet. The box is the whole picture.
void CutToFill(Mesh& mesh, const Box& box, const Fill& fill);
