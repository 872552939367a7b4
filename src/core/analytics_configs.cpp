#include "core/analytics_configs.h"

#include "engine/reflection/register.h"

REGISTER_RECORD(AppsflyerConfig);
REGISTER_RECORD(DTDConfig);
