#include "core/components/nested_order_in_layer.h"

#include "engine/drawing/sorting_group.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas.h"

namespace {

template <class T>
T* Nearest(Ref<T>& known, const SceneObject& object) {
    if (!known && object.Parent()) known = object.Parent()->GetInParents<T>(Search::WithInactive);
    return known.Get();
}

}  // namespace

Canvas* NestedOrderInLayer::NestedCanvas() const { return Nearest(_nestedCanvas, Object()); }
SortingGroup* NestedOrderInLayer::NestedSortingGroup() const { return Nearest(_nestedSortingGroup, Object()); }

int NestedOrderInLayer::NestedSortingOrder() const {
    if (const Canvas* canvas = NestedCanvas()) return canvas->SortingOrder();
    const SortingGroup* group = NestedSortingGroup();
    return group ? group->SortingOrder() : 0;
}

int NestedOrderInLayer::NestedSortingLayerId() const {
    if (const Canvas* canvas = NestedCanvas()) return canvas->SortingLayer();
    const SortingGroup* group = NestedSortingGroup();
    return group ? group->SortingLayer() : 0;
}

void NestedOrderInLayer::OnCreated() {
    const Canvas* around = NestedCanvas();
    const SceneObject* beyond = around ? around->Object().Parent() : nullptr;
    _needCanvasEnableCheck =
        Object().Get<Canvas>() && beyond && beyond->GetInParents<Canvas>(Search::WithInactive) != nullptr;
    UpdateNestedOrder();
}

// A hidden canvas around it hides its own as well.
void NestedOrderInLayer::OnLateUpdate() {
    if (_needCanvasEnableCheck && _nestedCanvas) Object().Need<Canvas>().SetEnabled(_nestedCanvas->IsEnabled());
    if (_needUpdateRelativeSortingOrder) UpdateNestedOrderSelf();
}

void NestedOrderInLayer::ChangeNestedOrder(int order) {
    _relativeSortingOrder = order;
    UpdateNestedOrder();
}

void NestedOrderInLayer::UpdateNestedOrder() {
    for (auto* nested : Object().GetAllInChildren<NestedOrderInLayer>(Search::WithInactive))
        nested->UpdateNestedOrderSelf();
}

void NestedOrderInLayer::UpdateNestedOrderSelf() {
    const Canvas* around = NestedCanvas();
    if (!around && !NestedSortingGroup()) return;
    if (auto* canvas = Object().Get<Canvas>()) {
        canvas->SetOverridesSorting(!around || around->Mode() != CanvasMode::Overlay);
        canvas->SetSortingLayer(NestedSortingLayerId());
        canvas->SetSortingOrder(SortingOrder());
    }
    if (auto* group = Object().Get<SortingGroup>()) {
        group->SetSortingLayer(NestedSortingLayerId());
        group->SetSortingOrder(SortingOrder());
    }
}

void NestedOrderInLayer::ResetNestedParents() {
    _nestedCanvas = nullptr;
    _nestedSortingGroup = nullptr;
    UpdateNestedOrder();
}

REGISTER_COMPONENT(NestedOrderInLayer);
