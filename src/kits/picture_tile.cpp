#include "kits/picture_tile.h"

#include "engine/animation/tween.h"
#include "engine/ui/canvas_group.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

// All of it fades, whatever layers its picture has, if it has a group for that.
void PictureTile::SetVisible(bool isVisible, bool useAnim) {
    auto* all = Object().Get<CanvasGroup>();
    Tween::Fade(all ? Ref<Tintable>(all) : OwnPicture(Picture()), isVisible ? 1 : 0, useAnim ? 0.5f : 0);
    SetInteractive(isVisible);
}

void PictureTile::SetInteractive(bool isInteractive) {
    _isInteractive = isInteractive;
    TakePresses(Picture(), isInteractive);
    if (auto* all = Object().Get<CanvasGroup>()) all->SetBlocksRaycasts(isInteractive);
    if (_pointerEnterHandler) _pointerEnterHandler->SetEnabled(isInteractive);
}

void PictureTile::SetSelected(bool isSelected, bool useAnim) {
    _isSelected = isSelected;
    SetSelectionVisible(isSelected, useAnim ? 0.5f : 0);
}

void PictureTile::SetSelectionVisible(bool isVisible, float duration) { FadeLight(_selectionAdd, isVisible, duration); }

void PictureTile::OnPointerEnter(const PointerEvent& event) {
    PointerEventsHandler::OnPointerEnter(event);
    if (_isSelected) return;
    PlayIfSet(_selectOnHoverSfx);
    SetSelectionVisible(true, 0.5f);
}

void PictureTile::OnPointerExit(const PointerEvent& event) {
    PointerEventsHandler::OnPointerExit(event);
    if (!_isSelected) SetSelectionVisible(false, 0.5f);
}

// A press may come late, when it has left play under the hand.
void PictureTile::OnPointerClick(const PointerEvent& event) {
    if (_isInteractive) PointerEventsHandler::OnPointerClick(event);
}
