#include "hints/action_priority_comparator.h"

#include "scenes/actions/executor.h"
#include "scenes/actions/on_enable_event.h"
#include "scenes/awaited_events.h"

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

// It would only say what is missing. What happens by itself knows that, and keeps off what it waits for.
bool IsTooEarly(const IHintable& hintable) {
    const auto* event = dynamic_cast<const ActionList*>(&hintable);
    if (!event || dynamic_cast<const OnEnableEvent*>(event)) return false;
    const auto counts = [kind = AwaitedEvents::WhatCounts(event->ActionSteps())](const ActionStep& step) {
        return step.Steptype == kind;
    };
    return std::ranges::any_of(event->ActionSteps(), counts) &&
           std::ranges::none_of(Executor::GetAvailableSteps(event->ActionSteps()), counts);
}

}  // namespace

int ActionPriorityComparator::Compare(IHintable& first, IHintable& second) {
    return Priority(first.GetName()) - Priority(second.GetName());
}

std::vector<Ref<IHintable>> ActionPriorityComparator::Sorted(std::vector<Ref<IHintable>> hintables) {
    std::erase_if(hintables, [](const auto& one) { return !one || IsTooEarly(*one); });
    std::stable_sort(hintables.begin(), hintables.end(),
                     [](const auto& first, const auto& second) { return Compare(*first, *second) < 0; });
    return hintables;
}

}  // namespace HintSystem
