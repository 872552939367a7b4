/*
 * Runs the screen that lies behind an open note, from its coming up to its going. Appear shows it
 * and lets it take presses; Disappear hides or destroys it, at once or after a fade. Unload skips
 * the fade and destroys the note as well. One tween serves both directions, so each of these stops
 * it before doing anything else.
 */
#include "interface/big_notes_backscreen_controller.h"

#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "interface/pointer_enter_handler.h"

void BigNotesBackscreenController::Init() {
    _button = Object().Get<::Button>();
    _pointerEnterHandler = Object().Get<::PointerEnterHandler>();
    CurrentOpenFullscreenNote = nullptr;
}

void BigNotesBackscreenController::Unload() {
    _fading.Kill();
    Object().SetActive(false);
    if (CurrentOpenFullscreenNote) World::Get().Destroy(CurrentOpenFullscreenNote->Object());
    CurrentOpenFullscreenNote = nullptr;
}

void BigNotesBackscreenController::Appear() {
    _fading.Kill();
    Object().SetActive(true);
    if (auto* group = Object().Get<CanvasGroup>()) {
        group->SetBlocksRaycasts(true);
        group->SetAlpha(_fades ? 0 : 1);
        if (_fades) _fading = Tween::Fade(group, 1, FadeSeconds);
    }
}

void BigNotesBackscreenController::LetPressesThrough() { CanvasGroup::Of(Object()).SetBlocksRaycasts(false); }

void BigNotesBackscreenController::Disappear(bool forGood) {
    // Runs when the fade has ended, so a note cleared during the fade no longer keeps the screen
    // here.
    const auto go = [this, forGood] {
        if (CurrentOpenFullscreenNote) return;  // it lies here until it has gone its own way, which may take longer
        forGood ? World::Get().Destroy(Object()) : Object().SetActive(false);
    };
    auto* group = Object().Get<CanvasGroup>();
    if (group && !group->BlocksRaycasts() && _fading.IsActive()) return;  // it is going already
    _fading.Kill();
    // With nothing to fade, or nobody to see it, the end comes at once.
    if (!_fades || !group || !Object().IsActiveInHierarchy()) return go();
    group->SetBlocksRaycasts(false);
    _fading = Tween::Fade(group, 0, FadeSeconds).OnComplete(go);
}

void BigNotesBackscreenController::OnDisabled() {
    // Handlers on the button last only until the screen is disabled, so whoever opens it again has
    // to add them anew.
    if (_button) _button->OnClick.Clear();
    if (_pointerEnterHandler) _pointerEnterHandler->SetCursorType(CURSORTYPE::FINGER);
}

REGISTER_COMPONENT(BigNotesBackscreenController);
