#include "hints/action_priority_comparator.h"

#include <algorithm>
#include <array>
#include <string>

namespace HintSystem {

namespace {

int Priority(const std::string& name) {
    static constexpr std::array Kinds = {"on_",  "opn_",  "open_", "gho_",  "gmg_", "mho_",
                                         "mmg_", "intr_", "clk_",  "note_", "get_", "use_"};
    const auto kind =
        std::find_if(Kinds.rbegin(), Kinds.rend(), [&](const char* begin) { return name.starts_with(begin); });
    return kind == Kinds.rend() ? 0 : static_cast<int>(Kinds.rend() - kind) - 1;
}

}  // namespace

int ActionPriorityComparator::Compare(IHintable& first, IHintable& second) {
    return Priority(first.GetName()) - Priority(second.GetName());
}

std::vector<Ref<IHintable>> ActionPriorityComparator::Sorted(std::vector<Ref<IHintable>> hintables) {
    std::erase(hintables, nullptr);
    std::stable_sort(hintables.begin(), hintables.end(),
                     [](const auto& first, const auto& second) { return Compare(*first, *second) < 0; });
    return hintables;
}

}  // namespace HintSystem
