#pragma once

#include "engine/base/event.h"

// Whether people talk just now. Then the player can't go back, and what lies in the place is out of reach.
class DialogueEvents {
public:
    static inline Event<> OnDialogueStart, OnDialogueFinish;
    static bool IsDialogueActive() { return s_isActive; }

protected:
    static inline bool s_isActive = false;  // kept by whoever leads the dialogues
};
