#pragma once

#include "scenes/actions/step_executor.h"

#include <map>
#include <vector>

using StepExecutors = std::map<STEPTYPE, std::unique_ptr<IStepExecutor>>;

// Each part of the game brings the kinds of steps that it knows: its source says
// `const StepKinds PlaceSteps(&AddPlaceSteps);`.
// They are `place_steps`, `sound_steps` and `interface_steps` here, `inventory_steps` and `story_steps` above.
class StepKinds {
public:
    explicit StepKinds(void (*add)(StepExecutors&));
};

// A step that is done as soon as it is begun.
struct InstantStep {
    STEPTYPE kind;
    const char* name;
    bool (*isComplete)(const ActionStep&);  // has all it needs
    const char* complaint;                  // if not
    void (*act)(const ActionStep&);
    StepChange changes = nullptr;  // what it leaves behind, if it does
};
void Add(StepExecutors& executors, const std::vector<InstantStep>& steps);
