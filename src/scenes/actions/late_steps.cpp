#include "scenes/actions/late_steps.h"

#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "interface/inventory_object_data.h"
#include "scenes/actions/executor.h"

#include <map>
#include <memory>

namespace {

// Tells whether they are over, once they have begun; it is called as what they give and save. Empty: they have nothing
// that could be lost.
std::string KeyOf(const StepList& steps) {
    std::string key;
    if (!ChangesTheStory(steps)) return key;
    for (const ActionStep& step : steps)
        if (ChangesTheStory({step}))
            key += "_" + (step.InvObj ? step.InvObj->FileName() + std::to_string(step.Int) : step.String1);
    return SceneTransition::CurrentSceneName() + "_late" + key;
}

void Save(const std::string& key, bool areOver) {
    if (key.empty()) return;
    SaverAdapter::SetBool(key, areOver);
    SaverAdapter::Save();
}

std::map<std::string, std::weak_ptr<const bool>> s_underWay;  // by their keys

}  // namespace

RoutineHandle LateSteps::Run(const StepList& steps, const Ref<SceneObject>& action, std::function<void()> then) {
    const std::string key = KeyOf(steps);
    const auto underWay = std::make_shared<const bool>(true);
    s_underWay[key] = underWay;
    Save(key, false);
    return Executor::Execute(steps, action, [key, underWay, then = std::move(then)] {
        Save(key, true);
        if (then) then();
    });
}

void LateSteps::Load(const StepList& steps, const Ref<SceneObject>& action) {
    const std::string key = KeyOf(steps);
    if (key.empty() || SaverAdapter::GetBool(key) || !s_underWay[key].expired())
        Executor::Load(steps, action);
    else
        Run(steps, action);
}

bool LateSteps::AreBrokenOff(const StepList& steps) {
    const std::string key = KeyOf(steps);
    return !key.empty() && SaverAdapter::HasKey(key) && !SaverAdapter::GetBool(key) && s_underWay[key].expired();
}
