#pragma once

#include "engine/objects/scene_object.h"
#include "kits/interactive_manager.h"

// The puzzle of this stage, if it is won already and only looked at again.
inline const InteractiveManager* WonBefore(const Component& stage) {
    const auto* puzzle = stage.Object().GetInParents<InteractiveManager>(Search::WithInactive);
    return puzzle && puzzle->IsInteractiveWon() ? puzzle : nullptr;
}
