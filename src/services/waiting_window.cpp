#include "services/waiting_window.h"

#include "engine/reflection/register.h"

REGISTER_COMPONENT(WaitingWindow);
