#include "kits/selection_controller.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"

namespace MG {

void SelectionController::SetSelected(bool isSelected, bool useAnim) {
    _isSelected = isSelected;
    if (useAnim) return SetSelectionVisible(isSelected);
    _selectionAddTween.Kill();
    if (!_selectionAdd) return;
    _selectionAdd->Object().SetActive(isSelected);
    _selectionAdd->SetColor({1, 1, 1, isSelected ? 1.0f : 0.0f});
}

void SelectionController::SetSelectionVisible(bool isVisible) {
    _selectionAddTween.Kill();
    if (!_selectionAdd) return;
    if (isVisible) _selectionAdd->Object().SetActive(true);
    _selectionAddTween = Tween::Fade(_selectionAdd, isVisible ? 1 : 0, 0.5f);
    if (isVisible) return;
    _selectionAddTween.OnComplete([light = Ref<SceneObject>(_selectionAdd->Object())] { light->SetActive(false); });
}

void SelectionController::OnPointerEnter(const PointerEvent&) {
    if (!_isSelected && IsEnabled()) SetSelectionVisible(true);
}

void SelectionController::OnPointerExit(const PointerEvent&) {
    if (!_isSelected && IsEnabled()) SetSelectionVisible(false);
}

void SelectionController::OnDisabled() {
    _isSelected = false;
    SetSelectionVisible(false);
}

}  // namespace MG

REGISTER_COMPONENT(MG::SelectionController);
