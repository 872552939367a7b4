#include "cheater/check_points.h"

#include "engine/reflection/register.h"

namespace Cheater {

REGISTER_RECORD(CheckPointsList);

}  // namespace Cheater
