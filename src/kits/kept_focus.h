#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "engine/ui/image.h"
#include "interface/pointer_enter_handler.h"
#include "kits/selection_controller.h"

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

// A piece shows that it is picked by its SelectionController; without one, by what it shows under the pointer.
inline void ShowAsPicked(const SceneObject& piece, bool isPicked, bool useAnim) {
    if (auto* light = piece.Get<MG::SelectionController>())
        light->SetSelected(isPicked, useAnim);
    else if (auto* handler = piece.Get<PointerEnterHandler>(); handler && handler->FocusObject())
        KeepFocus(*handler, isPicked);
}
