#pragma once

#include "engine/text/text.h"
#include "kits/acting.h"
#include "kits/pictures.h"

// A count that a puzzle without stages tells. Its box may reach over what is pressed.
inline void ShowWords(const Ref<Text>& words, const std::string& text) {
    Appear(words)->SetText(text);
    LeavePresses(words->Object());
}
