#include "scenes/actions/pointer_input.h"

#include "engine/objects/scene_object.h"
#include "engine/physics/collider.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/graphic.h"
#include "scenes/effects/option_effects.h"

#include <algorithm>

void SetInputStepMethods::SetInput(SceneObject& object, bool isOn) {
    for (Collider2D* collider : object.GetAll<Collider2D>()) collider->SetEnabled(isOn);
    if (auto* group = object.Get<CanvasGroup>()) group->SetBlocksRaycasts(isOn);
    if (auto* picture = object.Get<Graphic>()) picture->SetRaycastTarget(isOn);
    if (auto* sparkles = object.Get<GetEventParticles>()) sparkles->UpdateState();
}

bool SetInputStepMethods::IsInputOn(const SceneObject& object) {
    if (const auto* collider = object.Get<Collider2D>()) return collider->IsEnabled();
    const auto* group = object.Get<CanvasGroup>();
    const auto* picture = object.Get<Graphic>();
    return (!group || group->BlocksRaycasts()) && (!picture || picture->IsRaycastTarget());
}
