#pragma once

#include "scenes/actions/action_step.h"

#include <functional>
#include <memory>
#include <string>

// Steps that come when what has brought them is saved already, as those of a find, of a choice or of a move on a board.
// Whoever leaves before they are over would lose what they give or save, so they run once more when the player comes
// back.
namespace LateSteps {

RoutineHandle Run(const StepList& steps, const Ref<SceneObject>& action = nullptr, std::function<void()> then = {});

// Shows what they have left behind, for who knows that they have been due; or runs what is still owed.
void Load(const StepList& steps, const Ref<SceneObject>& action);

bool AreBrokenOff(const StepList& steps);  // they have begun, and the game was left
bool AreToBeSaved(const StepList& steps);  // some of what they save isn't done yet

// The branch that has run, though by now the conditions of another one hold; else the one that would run.
StepList BranchThatRan(const StepList& steps);

// An event that something brings about only once, as the end of a talk, and that was broken off before it had saved
// everything. One that would only say that it's too early waits until somebody asks.
bool IsOwed(const SceneObject* object, bool isAskedFor = false);

// Events that save themselves before their last step. What the later ones give, save or begin is owed from then on: it
// is written down with each of them, so that whoever leaves in between is given the rest on coming back, and no more.
class OfEvent {
public:
    explicit OfEvent(const Ref<SceneObject>& event);  // which may be gone before its last step
    void Begins(const ActionStep& step) const;        // before it saves anything

    static void GiveTheRest(const Ref<SceneObject>& event);  // once the place is there

private:
    std::string _key;
    StepList _steps;
    std::shared_ptr<const bool> _underWay;
};

}  // namespace LateSteps
