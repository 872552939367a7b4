#pragma once

#include "core/singleton.h"
#include "interface/dialogue_state.h"

#include <string>
#include <vector>

// Leads the player through dialogues.
class DialogueManager : public StaticInstance<DialogueManager>, public DialogueState {
public:
    void StartDialogue(const std::string& /*dialogueId*/, bool /*isCommon*/ = false, int /*startNode*/ = -1) {}
    SceneObject* GetHintTarget() const { return nullptr; }               // of the present line
    std::vector<SceneObject*> GetTutorialTargets() const { return {}; }  // of the present line
};
