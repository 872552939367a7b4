#pragma once

#include <string>

namespace Report {

// An error for which the game itself is to blame: something that it is made of is missing or damaged.
void ContentError(const std::string& text);
int ContentErrors();  // since the start

}  // namespace Report
