#include "kits/selection_controller.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/pictures.h"
#include "scenes/actions/pointer_input.h"

namespace MG {

void FadingLight::Show(const Ref<Tintable>& light, bool isVisible) {
    _fade.Kill();
    if (!light) return;
    _fade = FadeLight(light, isVisible, 0.5f);
    if (!isVisible) _fade.OnComplete([object = Ref<SceneObject>(ObjectWith(*light))] { object->SetActive(false); });
}

void FadingLight::ShowAtOnce(const Ref<Tintable>& light, bool isVisible) {
    _fade.Kill();
    if (!light) return;
    SetInputStepMethods::SetInput(ObjectWith(*light), false);
    ObjectWith(*light).SetActive(isVisible);
    light->SetColor(light->GetColor().WithAlpha(isVisible ? 1 : 0));
}

void SelectionController::SetSelected(bool isSelected, bool useAnim) {
    _isSelected = isSelected;
    if (useAnim)
        SetSelectionVisible(isSelected);
    else
        _light.ShowAtOnce(_selectionAdd, isSelected);
}

void SelectionController::LetGo(bool useAnim) {
    SetSelected(false, useAnim);
    _letGo.Remember();
}

void SelectionController::SetSelectionVisible(bool isVisible) { _light.Show(_selectionAdd, isVisible); }

void SelectionController::OnPointerEnter(const PointerEvent&) {
    if (!_isSelected && IsEnabled() && !_letGo.IsThere()) SetSelectionVisible(true);
}

void SelectionController::OnPointerExit(const PointerEvent&) {
    _letGo = {};
    if (!_isSelected && IsEnabled()) SetSelectionVisible(false);
}

void SelectionController::OnDisabled() {
    _isSelected = false;
    SetSelectionVisible(false);
}

}  // namespace MG

REGISTER_COMPONENT(MG::SelectionController);
