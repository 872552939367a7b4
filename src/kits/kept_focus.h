#pragma once

#include "interface/pointer_enter_handler.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/selection_controller.h"

// The light that comes and goes with the pointer stays on for as long as its object is chosen.
inline void KeepFocus(PointerEnterHandler& handler, bool isChosen) {
    const bool isLetGo = !isChosen && !handler.IsEnabled();
    handler.SetEnabled(!isChosen);
    if (isLetGo) handler.LetGo();
    handler.StopAllRoutines();
    SceneObject* focus = handler.FocusObject();
    if (!focus) return;
    TakePresses(*focus, false);
    focus->SetActive(isChosen);
    if (const Ref<Tintable> picture = OwnPicture(*focus))
        picture->SetColor(picture->GetColor().WithAlpha(isChosen ? 1 : 0));
}

// For pieces whose first child is their light, even if their handler doesn't name it or they have none.
template <class Pieces>
void ShineByFirstChild(const Pieces& pieces) {
    for (const auto& piece : pieces) {
        SceneObject& object = ObjectOf(*piece);
        if (object.Children().empty() || object.Get<MG::SelectionController>()) continue;
        auto& handler = PointerEnterHandler::Of(object);
        if (!handler.FocusObject()) handler.SetFocusObject(*object.Children().front());
    }
}

// A piece shows that it is picked by its SelectionController; without one, by what it shows under the pointer.
inline void ShowAsPicked(const SceneObject& piece, bool isPicked, bool useAnim) {
    auto* light = piece.Get<MG::SelectionController>();
    if (light && light->IsSelected() && !isPicked)
        light->LetGo(useAnim);
    else if (light)
        light->SetSelected(isPicked, useAnim);
    else if (auto* handler = piece.Get<PointerEnterHandler>(); handler && handler->FocusObject())
        KeepFocus(*handler, isPicked);
}
