#include "cheater/bot.h"

#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/toggle.h"

namespace Cheater {

REGISTER_COMPONENT(BotController);
REGISTER_RECORD(BotSettings);
REGISTER_RECORD(EventMap);

}  // namespace Cheater
