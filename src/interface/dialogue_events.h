#pragma once

#include "engine/base/event.h"

#include <string>

// Begins talks, for those who know nothing of them.
class IDialogueLeader {
public:
    static inline Ref<IDialogueLeader> Current;

    // Of the present place, or one that can be held anywhere. What is over isn't begun again.
    virtual void StartDialogue(const std::string& dialogueId, bool isCommon = false, int startFromNode = -1) = 0;
    virtual bool IsDialogueActiveOrComplete(const std::string& dialogueId) const = 0;
    virtual bool IsDialogueCompleted(const std::string& dialogueId, const std::string& sceneName) const = 0;
    virtual std::string DialogueLeftIn(const std::string& sceneName) const = 0;  // it goes on there; empty if none does

protected:
    ~IDialogueLeader() = default;
};

// Whether people talk just now. Then the player can't go back, and what lies in the place is out of reach.
class DialogueEvents {
public:
    static inline Event<> OnDialogueStart, OnDialogueFinish;
    static bool IsDialogueActive() { return s_isActive; }

protected:
    static inline bool s_isActive = false;  // kept by whoever leads the dialogues
};
