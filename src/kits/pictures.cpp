#include "kits/pictures.h"

#include "engine/objects/scene_object.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/graphic.h"
#include "scenes/actions/pointer_input.h"

void ShowIfSet(const Ref<SceneObject>& object, const Ref<CanvasGroup>& group, bool isVisible, float seconds) {
    if (group) Tween::KillAllOf(group);  // it may still be on its way
    if (object && (isVisible || !group)) object->SetActive(isVisible);
    if (!group) return;
    if (isVisible) group->Object().SetActive(true);
    Tween fade = Tween::Fade(group, isVisible ? 1 : 0, seconds);
    if (object && !isVisible) fade.OnComplete([object] { object->SetActive(false); });
}

Tween FadeLight(const Ref<Graphic>& light, bool isLit, float seconds) {
    if (light) SetInputStepMethods::SetInput(light->Object(), false);
    return Tween::Fade(light, isLit ? 1 : 0, seconds);
}

CanvasGroup& LookOfMark(SceneObject& mark) {
    if (auto* group = mark.Get<CanvasGroup>()) return *group;
    auto* picture = mark.Get<Tintable>();
    if (picture && picture->GetColor().a == 0 && mark.Children().empty())  // else it may only carry what is seen
        picture->SetColor(picture->GetColor().WithAlpha(1));
    return mark.AddComponent<CanvasGroup>();
}

void LetPressesThrough(Component* cover) {
    if (!cover) return;
    SetInputStepMethods::SetInput(cover->Object(), false);
    auto* group = cover->Object().Get<CanvasGroup>();
    const bool isFadedOut = group && group != cover && group->Alpha() == 0;
    if (cover->Object().IsActive() && !isFadedOut) return;
    if (auto* look = dynamic_cast<Tintable*>(cover)) look->SetColor(look->GetColor().WithAlpha(0));
    if (isFadedOut) group->SetAlpha(1);
    cover->Object().SetActive(true);
}
