#pragma once

#include <string>
#include <string_view>

// Questions about text in any script. Text is UTF-8 throughout the game; broken bytes count as the
// replacement character.
namespace unicode {

int Length(std::string_view text);  // in characters (code points)
std::string_view FirstCharacters(std::string_view text, int count);

// The same rules in every language and on every device.
bool EqualIgnoringCase(std::string_view a, std::string_view b);
std::string FoldCase(std::string_view text);  // equal for texts that differ in case only

// Letters, combining marks, decimal digits and connectors such as "_". False for an empty text.
bool IsWord(std::string_view text);

}  // namespace unicode
