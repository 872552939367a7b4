#include "engine/ui/canvas.h"

#include "engine/drawing/camera.h"
#include "engine/drawing/draw_order.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/whole_screen.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"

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

void Canvas::SetWorldCamera(Camera* camera) { _worldCamera = camera; }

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

bool Canvas::Arrange() {
    const bool isApart = _overridesSorting && Object().Get<WholeScreen>();  // it fills the screen from wherever it lies
    if (_mode == CanvasMode::World || !(IsOutermost() || isApart)) return false;
    const View view = _worldCamera ? _worldCamera->GetView() : View::Current();
    SceneObject& object = Object();
    const SceneObject* group = object.Parent();  // it may lie in one that stands elsewhere
    const float around = isApart && group ? group->Scale().y : 1;
    const float zoom = view.Unit() / (around > 0 ? around : 1);
    const Vec2 middle = group ? group->ToWorld().InversePoint(view.middle) : view.middle;
    object.SetLocalPosition({middle, object.LocalPosition().z});
    object.SetLocalScale({zoom, zoom, 1});

    UiRect* rect = object.Get<UiRect>();
    const Vec2 pixels = object.Get<WholeScreen>() ? Screen::Get().Size() : view.OnScreen().Size();
    const Vec2 size = pixels / view.OnScreen().Size().y * View::DesignHeight;
    if (!rect || rect->Size() == size) return false;
    rect->SetSize(size);
    return true;
}

REGISTER_COMPONENT(Canvas);
