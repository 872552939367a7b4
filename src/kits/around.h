#pragma once

#include "engine/base/list.h"

// A place in a list that is gone round: behind its last place comes the first one, before the first one the last. Where
// there is no place at all it throws, as the list does.
template <class T>
int Around(const List<T>& list, int place) {
    const int count = static_cast<int>(list.size());
    if (count == 0) ThrowBeyondList(&list, 0, 0);
    return (place % count + count) % count;
}
