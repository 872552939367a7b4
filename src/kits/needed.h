#pragma once

#include "engine/base/list.h"

// A list without which there is no game: `for (const auto& knot : Needed(_knots))`. An empty one would be gone through
// without a word; so it is told which one its scene has left out.
template <class T>
const List<T>& Needed(const List<T>& list) {
    if (list.empty()) ThrowBeyondList(&list, 0, 0);
    return list;
}
