#pragma once

#include "engine/objects/ref.h"
#include "scenes/actions/hintable.h"

#include <vector>

namespace HintSystem {

// What an event is called tells when its turn comes: things are taken before they are used.
struct ActionPriorityComparator {
    static int Compare(IHintable& first, IHintable& second);
    // Without those that are gone, or whose time hasn't come.
    static std::vector<Ref<IHintable>> Sorted(std::vector<Ref<IHintable>> hintables);
};

}  // namespace HintSystem
