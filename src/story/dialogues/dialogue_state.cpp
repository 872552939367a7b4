#include "story/dialogues/dialogue_state.h"

#include <algorithm>

bool DialogueState::IsCompleted(const std::string& sceneName, const std::string& dialogueId) const {
    const auto completed = CompletedDialogues.find(sceneName);
    return completed != CompletedDialogues.end() &&
           std::find(completed->second.begin(), completed->second.end(), dialogueId) != completed->second.end();
}

void DialogueState::CompleteActiveDialogue(const std::string& sceneName) {
    if (ActiveDialogueId) CompletedDialogues[sceneName].push_back(*ActiveDialogueId);
    ClearActiveDialogueState();
}

void DialogueState::ClearActiveDialogueState() {
    ActiveDialogueId.reset();
    RequestedNextNodeIndex = RequestedNextNodeIndexNone;
    CurrentNodeIndex = -1;
    NodesCount = 0;
    CompletedNodes.clear();
}
