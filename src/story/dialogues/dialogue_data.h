#pragma once

#include "engine/base/list.h"
#include "story/dialogues/dialogue_transitions.h"

// A talk, as written in content/dialogues/PLACE/ID.json (dialogue_file.h tells how). Its lines are known by their
// numbers in the list, in saves, too.

struct DialogueNode {
    DialogueTasks Tasks, FinishTasks;  // when it begins, and when the player leaves it
    ::Dependencies Dependencies;       // it is passed over unless all hold
    std::unique_ptr<ADialogueNodeTransitionData> Transition = std::make_unique<NodeTransitionCommonData>();

    bool UseDependency() const { return !Dependencies.empty(); }
    bool IsDependenciesPassed() const { return ArePassed(Dependencies); }
    bool IsSkippable() const { return Transition && Transition->IsSkippable(); }
};
BOOST_DESCRIBE_STRUCT(DialogueNode, (), (Tasks, FinishTasks, Dependencies, Transition))

struct DialogueData {
    DialogueTasks StartTasks, FinishTasks;  // as it begins, or goes on later, and when it is over
    int StartNodeIndex = 0;
    List<DialogueNode> Nodes{1};

    std::string name;  // its id; never authored
};
BOOST_DESCRIBE_STRUCT(DialogueData, (), (StartTasks, FinishTasks, StartNodeIndex, Nodes))
