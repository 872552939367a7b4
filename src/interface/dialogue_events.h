#pragma once

#include "engine/base/event.h"

#include <string>

// Whether people talk just now. Then the player can't go back, and what lies in the place is out of reach.
class DialogueEvents {
public:
    static inline Event<> OnDialogueStart, OnDialogueFinish;
    static bool IsDialogueActive() { return s_isActive; }

protected:
    static inline bool s_isActive = false;  // kept by whoever leads the dialogues
};

// Whoever leads the dialogues, for those who know nothing of the story but want people to talk.
class IDialogues {
public:
    static inline Ref<IDialogues> Current;

    virtual void StartDialogue(const std::string& dialogueId, bool isCommon = false, int startFromNode = -1) = 0;
    virtual bool IsDialogueActiveOrComplete(const std::string& dialogueId) const = 0;
    virtual bool IsDialogueCompleted(const std::string& dialogueId, const std::string& sceneName) const = 0;

protected:
    ~IDialogues() = default;
};
