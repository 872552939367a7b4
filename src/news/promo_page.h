#pragma once

#include <string>

class Json;

// Whether a page that was downloaded only holds what can be seen: texts, pictures, layouts and buttons whose links the
// game itself opens. It calls no method, brings no prefab, and refers to nothing outside itself.
bool IsHarmlessPage(const Json& page, std::string& problem);
