#include "kits/stages/former_steps.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

#include <algorithm>
#include <utility>

void FormerSteps::Add(const Component& stage, const StepList& steps) {
    if (steps.empty() || ChangesTheStory(steps)) return;
    auto* former = stage.Object().Get<FormerSteps>();
    if (!former) former = &stage.Object().AddComponent<FormerSteps>();
    std::erase_if(former->_all, [&](const StepList& list) { return list.front().Number == steps.front().Number; });
    former->_all.push_back(steps);
}

void FormerSteps::Undo(const Component& stage) {
    auto* former = stage.Object().Get<FormerSteps>();
    if (!former) return;
    const std::vector<StepList> all = std::exchange(former->_all, {});
    std::for_each(all.rbegin(), all.rend(), [](const StepList& steps) { steps.Undo(); });
}

REGISTER_COMPONENT(FormerSteps);
