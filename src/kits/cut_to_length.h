#pragma once

#include <algorithm>

// Where pieces begin and where they end. A scene that has fewer of them than usual may leave both as usual, and who
// says how few begin, the other one.
template <class List>
void CutToLengthOf(List& first, List& last, std::size_t pieces = -1) {
    first.resize(std::min(first.size(), pieces));
    last.resize(std::min(last.size(), first.size()));
}
