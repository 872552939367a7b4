#include "bonus_room/replays.h"

#include "engine/reflection/register.h"

REGISTER_RECORD(MgHoReplaysContainer);
REGISTER_RECORD(ExpeditionContainer);
