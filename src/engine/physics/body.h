#pragma once

#include "engine/objects/component.h"

class Body2D : public Component {};
