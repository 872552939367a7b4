#pragma once

#include "engine/base/geometry.h"

// Where on the screen the line lies that is written next, so that a phone's keyboard comes up clear of it.
void TellTypingPlace(const Box& place);
