#pragma once

#include "engine/routines/routine.h"

class SceneObject;

// How message windows come and go, in a pause, too.
Routine FadeWindow(SceneObject& window, bool isOpening, float seconds = 0.4f);
