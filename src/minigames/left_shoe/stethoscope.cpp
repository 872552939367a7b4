#include "minigames/left_shoe/stethoscope.h"

#include "core/drag_drop_help_methods.h"
#include "engine/base/clock.h"
#include "engine/physics/body.h"
#include "engine/reflection/register.h"
#include "interface/pointer_enter_handler.h"
#include "kits/pictures.h"
#include "scenes/zone_controller_base.h"

#include <algorithm>
#include <cmath>

namespace MG::Safebreaking {

void MmgSafebreakingDragObjectController::Init() {
    if (auto* zone = Object().GetInParents<ZoneControllerBase>())  // it would hurry out of a close-up that shrinks
        zone->OnPreClose().Add(this, &MmgSafebreakingDragObjectController::OnZzPreclose);
    SetFree(true);
}

void MmgSafebreakingDragObjectController::SetFree(bool isFree) {
    if (_objPointerEnterHandler) _objPointerEnterHandler->SetEnabled(isFree);
    TakePresses(Object(), isFree);
    if (_backscreen) _backscreen->SetActive(!isFree);
}

void MmgSafebreakingDragObjectController::StartDraggingObject() {
    SetFree(false);
    _drag.emplace();
    for (const auto& object : _objectsToTurnOffOnStartDrag) object->SetActive(false);
}

void MmgSafebreakingDragObjectController::OnFixedUpdate() {
    if (!_drag) return;
    const auto pull = [](float way) {
        constexpr float Fastest = 0.5f / Clock::FixedDelta;  // or it would fly past the pointer
        return way * std::min(std::abs(way) / 5, Fastest);
    };
    const Vec2 way = DragDropHelpMethods::GetPointerPosition() - Vec2(Object().Position());
    Object().Need<Body2D>().SetVelocity({pull(way.x), pull(way.y)});
}

void MmgSafebreakingDragObjectController::StopDraggingObject() {
    Object().Need<Body2D>().SetVelocity({});
    SetFree(true);
    _drag.reset();
    for (const auto& object : _objectsToTurnOnOnEndDrag)
        if (object) object->SetActive(true);  // the whole scene may be going
}

void MmgSafebreakingDragObjectController::OnZzPreclose() {
    if (_drag) StopDraggingObject();
}

void MmgSafebreakingDragObjectController::SetDisabled() {
    OnZzPreclose();
    TakePresses(Object(), false);
}

}  // namespace MG::Safebreaking

REGISTER_COMPONENT(MG::Safebreaking::MmgSafebreakingDragObjectController);
