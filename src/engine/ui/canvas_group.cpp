#include "engine/ui/canvas_group.h"

#include "engine/drawing/draw_order.h"
#include "engine/drawing/painter.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/made_where_wanted.h"
#include "engine/reflection/register.h"

namespace {

template <class Visit>
void ForEachGroup(const SceneObject& first, Visit visit) {
    for (const SceneObject* object = &first; object; object = object->Parent()) {
        const CanvasGroup* group = object->Get<CanvasGroup>();
        if (!group || !group->IsEnabled()) continue;
        visit(*group);
        if (group->IgnoresParentGroups()) return;
    }
}

}  // namespace

void CanvasGroup::SetIgnoresParentGroups(bool ignores) {
    _ignoreParentGroups = ignores;
    DrawOrder::Get().Refresh();
}

CanvasGroup& CanvasGroup::Of(SceneObject& object) {
    auto* group = object.Get<CanvasGroup>();
    return group ? *group : object.AddComponent<CanvasGroup>();
}

void CanvasGroup::SetAlpha(float alpha) {
    if (!_ownAlpha) _ownAlpha = _alpha;
    _alpha = alpha;
}

float CanvasGroup::OwnAlpha() const {
    const float own = _ownAlpha.value_or(_alpha);
    return own == 0 ? 1 : own;
}

float CanvasGroup::AlphaOf(const SceneObject& object) {
    float alpha = 1;
    ForEachGroup(object, [&](const CanvasGroup& group) { alpha *= group._alpha; });
    return alpha;
}

bool CanvasGroup::IsInteractable(const SceneObject& object) {
    bool isInteractable = true;
    ForEachGroup(object, [&](const CanvasGroup& group) { isInteractable &= group._interactable; });
    return isInteractable;
}

void CanvasGroup::Open(Painter& painter) const {
    if (IsLayer()) painter.BeginLayer();
}

void CanvasGroup::Close(Painter& painter) const {
    if (IsLayer()) painter.EndLayer(_alpha);
}

REGISTER_COMPONENT(CanvasGroup);
[[maybe_unused]] static const bool s_isGroupMade = MakeWhereWanted<CanvasGroup>();
