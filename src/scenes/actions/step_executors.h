#pragma once

#include "scenes/actions/step_executor.h"

#include <map>
#include <vector>

using StepExecutors = std::map<STEPTYPE, std::unique_ptr<IStepExecutor>>;

// What each part of the game brings to the table.
void AddPlaceSteps(StepExecutors& executors);
void AddSoundSteps(StepExecutors& executors);
void AddInventorySteps(StepExecutors& executors);
void AddStorySteps(StepExecutors& executors);

// A step that is done as soon as it is begun.
struct InstantStep {
    STEPTYPE kind;
    const char* name;
    bool (*isComplete)(const ActionStep&);  // has all it needs
    const char* complaint;                  // if not
    void (*act)(const ActionStep&);
    void (*reset)(const ActionStep&) = [](const ActionStep&) {};
};
void Add(StepExecutors& executors, const std::vector<InstantStep>& steps);
