#include "engine/ui/canvas.h"

#include "engine/drawing/draw_order.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

#include <limits>

namespace {

template <class T>
void Change(T& field, T value) {
    if (std::exchange(field, value) != value) DrawOrder::Get().Refresh();
}

}  // namespace

void Canvas::SetMode(CanvasMode mode) { Change(_mode, mode); }
void Canvas::SetSortingLayer(int layer) { Change(_sortingLayer, layer); }
void Canvas::SetSortingOrder(int order) { Change(_sortingOrder, order); }
void Canvas::SetOverridesSorting(bool overrides) { Change(_overridesSorting, overrides); }

bool Canvas::IsOutermost() const {
    const SceneObject* parent = Object().Parent();
    return !parent || !parent->GetInParents<Canvas>(Search::WithInactive);
}

Sorting Canvas::GetSorting() const {
    return {_mode == CanvasMode::Overlay ? std::numeric_limits<int>::max() : _sortingLayer, _sortingOrder};
}

ISortingRoot::Content Canvas::GetContent() const {
    if (!IsEnabled()) return Content::Hidden;
    return _overridesSorting || IsOutermost() ? Content::AsInTree : Content::Loose;
}

REGISTER_COMPONENT(Canvas);
