#pragma once

#include "engine/base/list.h"

#include <boost/describe/class.hpp>

#include <map>
#include <optional>
#include <string>
#include <vector>

// What a save keeps of the talks of a story: where the present one stands, and which are over.
struct DialogueState {
    static constexpr int RequestedNextNodeIndexNone = -2;

    std::optional<std::string> ActiveDialogueId;
    int CurrentNodeIndex = -1;                                // or the one to begin with, until one has begun
    int RequestedNextNodeIndex = RequestedNextNodeIndexNone;  // where the player wants to go; -1: to the end
    List<int> CompletedNodes;                                 // of the present one, as they were left
    std::map<std::string, std::vector<std::string>> CompletedDialogues;  // by the folders where they stand
    int NodesCount = 0;                                                  // of the present one; 0: not known

    bool IsCompleted(const std::string& sceneName, const std::string& dialogueId) const;
    void CompleteActiveDialogue(const std::string& sceneName);
    void ClearActiveDialogueState();
};
BOOST_DESCRIBE_STRUCT(DialogueState, (),
                      (ActiveDialogueId, CurrentNodeIndex, RequestedNextNodeIndex, CompletedNodes, CompletedDialogues,
                       NodesCount))
