#pragma once

#include "engine/reflection/record.h"

// Something that the player is told to have won or collected.
class AchievementDataSlot : public Record {};

class AchievementData : public AchievementDataSlot {};
