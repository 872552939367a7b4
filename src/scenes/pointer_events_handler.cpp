#include "scenes/pointer_events_handler.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/made_where_wanted.h"
#include "engine/reflection/register.h"

PointerEventsHandler& PointerEventsHandler::Of(SceneObject& object) {
    auto* handler = object.Get<PointerEventsHandler>();
    return handler ? *handler : object.AddComponent<PointerEventsHandler>();
}

REGISTER_COMPONENT(PointerEventsHandler);
[[maybe_unused]] static const bool s_isHandlerMade = MakeWhereWanted<PointerEventsHandler>();
