#include "core/components/raycast_debugger.h"

#include "core/drag_drop_help_methods.h"
#include "engine/base/report.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas.h"
#include "engine/ui/ui_rect.h"

namespace {

// What decides whether it lies before others.
std::string OrderOf(const SceneObject& hit) {
    if (hit.Get<UiRect>())
        if (const auto* canvas = hit.GetInParents<Canvas>(Search::WithInactive))
            return " with canvas order " + std::to_string(canvas->SortingOrder());
    if (const auto* picture = hit.Get<SpriteRenderer>())
        return " with sprite order " + std::to_string(picture->SortingOrder());
    return " with zPos " + std::to_string(hit.Position().z);
}

}  // namespace

void RaycastDebugger::OnUpdate() {
    if (!Input::Get().WasReleased()) return;
    std::string interface, others;
    for (const SceneObject* hit : Pointer::Get().AllHitsAt(DragDropHelpMethods::GetPointerPosition()))
        (hit->Get<UiRect>() ? interface : others) += hit->Path() + OrderOf(*hit) + "\n";
    Report::Note("RaycastDebugger:\nUI OBJECTS:\n" + interface + "NON UI OBJECTS:\n" + others + "RaycastDebugger EOF");
}

REGISTER_COMPONENT(RaycastDebugger);
