#pragma once

#include "engine/ui/image.h"
#include "interface/pointer_enter_handler.h"

// The light that comes and goes with the pointer stays on for as long as its object is chosen.
inline void KeepFocus(PointerEnterHandler& handler, bool isChosen) {
    handler.StopAllRoutines();
    handler.SetEnabled(!isChosen);
    SceneObject* focus = handler.FocusObject();
    if (!focus) return;
    focus->SetActive(isChosen);
    if (auto* picture = focus->Get<Image>()) picture->SetColor({1, 1, 1, isChosen ? 1.0f : 0.0f});
}
