#include "core/components/raycast_debugger.h"

#include "core/drag_drop_help_methods.h"
#include "engine/base/report.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"

void RaycastDebugger::OnUpdate() {
    if (!Input::Get().WasReleased()) return;
    std::string interface, others;
    for (const SceneObject* hit : Pointer::Get().AllHitsAt(DragDropHelpMethods::GetPointerPosition()))
        (hit->Get<UiRect>() ? interface : others) += hit->Path() + "\n";
    Report::Note("RaycastDebugger:\nUI OBJECTS:\n" + interface + "NON UI OBJECTS:\n" + others + "RaycastDebugger EOF");
}

REGISTER_COMPONENT(RaycastDebugger);
