#pragma once

#include <string>

class Json;

// Whether a page that was downloaded only holds what can be seen: texts, pictures, layouts and buttons whose links the
// game itself opens. It calls no method, brings no prefab, and refers to nothing outside itself.
constexpr std::size_t MostLetters = 8'000;  // of a page, and of what is told there
std::size_t LettersIn(const Json& value);

bool IsHarmlessPage(const Json& page, std::string& problem);
