#pragma once

#include <string>

// News lead to the web and nowhere else.
void OpenNewsLink(const std::string& address);
