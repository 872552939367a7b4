#pragma once

#include "engine/objects/component.h"

// A close-up panel that opens over the location.
class ZoneControllerBase : public Component {};
