#pragma once

#include "engine/base/list.h"

#include <boost/describe/class.hpp>

#include <map>
#include <optional>
#include <string>
#include <vector>

// How far a talk has come.
struct DialogueProgress {
    static constexpr int RequestedNextNodeIndexNone = -2;

    std::optional<std::string> ActiveDialogueId;
    int CurrentNodeIndex = -1;                                // or the one to begin with, until one has begun
    int RequestedNextNodeIndex = RequestedNextNodeIndexNone;  // where the player wants to go; -1: to the end
    List<int> CompletedNodes;                                 // as they were left
    int NodesCount = 0;                                       // 0: not known
};
BOOST_DESCRIBE_STRUCT(DialogueProgress, (),
                      (ActiveDialogueId, CurrentNodeIndex, RequestedNextNodeIndex, CompletedNodes, NodesCount))

// What a save keeps of the talks of a story: where the present one stands, which were left for it, and which are over.
// Their places are the folders where they stand.
struct DialogueState : DialogueProgress {
    std::map<std::string, std::vector<std::string>> CompletedDialogues;
    std::string Place;                                                 // of the present one; older saves don't know it
    std::map<std::string, DialogueProgress> LeftDialogues;             // go on when the player comes back
    std::map<std::string, std::vector<std::string>> AwaitedDialogues;  // were to begin while somebody else spoke

    bool IsCompleted(const std::string& place, const std::string& dialogueId) const;
    bool IsPresent(const std::string& place, const std::string& dialogueId) const;
    void BeginIn(const std::string& place);  // another one than before
    void GoBackTo(const std::string& place);
    void Await(const std::string& place, const std::string& dialogueId);
    std::string NextAwaited(const std::string& place);  // and no longer awaited; empty if there is none
    void CompleteActiveDialogue(const std::string& place);
    void ClearActiveDialogueState();
};
BOOST_DESCRIBE_STRUCT(DialogueState, (DialogueProgress), (CompletedDialogues, Place, LeftDialogues, AwaitedDialogues))
