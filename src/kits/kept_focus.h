#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "engine/ui/image.h"
#include "interface/pointer_enter_handler.h"

// The light that comes and goes with the pointer stays on for as long as its object is chosen.
inline void KeepFocus(PointerEnterHandler& handler, bool isChosen) {
    handler.StopAllRoutines();
    handler.SetEnabled(!isChosen);
    SceneObject* focus = handler.FocusObject();
    if (!focus) return;
    focus->SetActive(isChosen);
    const Color color{1, 1, 1, isChosen ? 1.0f : 0.0f};
    if (auto* picture = focus->Get<Image>())
        picture->SetColor(color);
    else if (auto* sprite = focus->Get<SpriteRenderer>())
        sprite->SetColor(color);
}
