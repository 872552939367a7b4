#pragma once

#include "engine/base/event.h"
#include "engine/objects/component.h"

#include <functional>
#include <string>

// The talk that a stage consists of. The stage goes on a moment after people have talked: at once, if they did so
// before, or if the talk belongs to the story and the search is played for itself.
class StageDialogue {
public:
    void Hold(Component& scene, const std::string& dialogue, bool isStoryModeOnly, std::function<void()> goOn);
    void Leave() { _dialogueFinish.End(); }

private:
    Routine GoOn(std::function<void()> goOn);

    Subscription _dialogueFinish;
};
