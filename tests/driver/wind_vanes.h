#pragma once

#include "tests/driver/play.h"

// For tests of what follows when a puzzle is won by the player's own hand.
inline void SolveWindVanes(Play& game) {
    for (const auto& [first, second] :
         {std::pair{1, 11}, {2, 12}, {3, 11}, {4, 12}, {5, 10}, {6, 12}, {7, 10}, {8, 11}, {9, 10}})
        game.Press("vane_" + std::to_string(first)).Press("vane_" + std::to_string(second)).Settle();
}
