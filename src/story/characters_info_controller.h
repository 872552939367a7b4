#pragma once

#include "core/singleton.h"

#include <string>

// What the people of the story think of the player, and what they are like.
class CharactersInfoController : public StaticInstance<CharactersInfoController> {
public:
    void ChangeCharacterInfo(const std::string& /*characterName*/, const std::string& /*info*/, int /*amount*/) {}
};
