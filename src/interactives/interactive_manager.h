#pragma once

#include "engine/objects/component.h"

// A puzzle inside a location or zone.
class InteractiveManager : public Component {};
