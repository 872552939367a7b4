#pragma once

#include <algorithm>

// Where pieces begin and where they end. A scene that has fewer of them than usual may say so in one of the lists only,
// or by having fewer pieces.
template <class List>
void CutToLengthOf(List& first, List& last, std::size_t pieces = -1) {
    const std::size_t count = std::min({first.size(), last.size(), pieces});
    first.resize(count);
    last.resize(count);
}
