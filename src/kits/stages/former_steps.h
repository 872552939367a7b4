#pragma once

#include "engine/objects/component.h"
#include "scenes/actions/action_step.h"

#include <vector>

// What an author's steps have changed in play. A reset takes it back, the latest first.
class FormerSteps final : public Component {
    BOOST_DESCRIBE_CLASS(FormerSteps, (Component), (), (), ())

public:
    static void Add(const Component& stage, const StepList& steps);
    static void Undo(const Component& stage);

private:
    std::vector<StepList> _all;  // each once
};
