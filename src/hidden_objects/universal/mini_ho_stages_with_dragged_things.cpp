#include "hidden_objects/universal/mini_ho_stages_with_dragged_things.h"

#include "engine/reflection/register.h"

REGISTER_RECORD(MiniHOStageDropFromItemPanel);
REGISTER_RECORD(MiniHOStageDropInItemPanel);
REGISTER_RECORD(MiniHOStageFindAndDropFromItemPanel);
