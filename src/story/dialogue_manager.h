#pragma once

#include "core/singleton.h"
#include "engine/base/event.h"

#include <string>
#include <vector>

// Leads the player through dialogues.
class DialogueManager : public StaticInstance<DialogueManager> {
public:
    static inline Event<> OnDialogueStart, OnDialogueFinish;

    void StartDialogue(const std::string& /*dialogueId*/, bool /*isCommon*/ = false, int /*startNode*/ = -1) {}
    bool IsDialogueActive() const { return false; }
    SceneObject* GetHintTarget() const { return nullptr; }               // of the present line
    std::vector<SceneObject*> GetTutorialTargets() const { return {}; }  // of the present line
};
