#include "museum/remark.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"

void Remark::OnPointerDown(const PointerEvent&) { InterfaceController::ShowBbtRequest(Object().Name()); }

REGISTER_COMPONENT(Remark);
