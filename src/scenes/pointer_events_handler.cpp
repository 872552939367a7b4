#include "scenes/pointer_events_handler.h"

#include "engine/reflection/register.h"

REGISTER_COMPONENT(PointerEventsHandler);
