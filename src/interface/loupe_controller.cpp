/*
 * Moves glass and mask to the pointer each frame, and shifts what lies under the mask the opposite
 * way. The start positions taken in OnCreated are the base for that.
 */
#include "interface/loupe_controller.h"

#include "core/drag_drop_help_methods.h"
#include "core/hidden_pointer.h"
#include "core/time_manager.h"
#include "engine/reflection/register.h"

#include <optional>

void LoupeController::OnCreated() {
    if (_mask) _maskStartLocalPosition = _mask->LocalPosition();
    if (_underMaskRoot) _underMaskRootStartLocalPosition = _underMaskRoot->LocalPosition();
}

Routine LoupeController::Follow() {
    std::optional<HiddenPointer> hidden;
    if (_hideCursor) hidden.emplace();
    for (; _loupe && _mask && _underMaskRoot; co_await NextFrame()) {
        // Still waits for the next frame, as the loop's step does that.
        if (TimeManager::Pause()) continue;
        _loupe->SetPosition(DragDropHelpMethods::GetPointerPosition());
        _mask->SetPosition(_loupe->Position());
        // A mask that has moved 30 to the right puts the root 30 to the left of its start.
        _underMaskRoot->SetLocalPosition(_underMaskRootStartLocalPosition + _maskStartLocalPosition -
                                         _mask->LocalPosition());
    }
}

REGISTER_COMPONENT(LoupeController);
