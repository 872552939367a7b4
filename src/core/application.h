#pragma once

#include <string>

// What the game's package says about itself.
namespace Application {

std::string Version();  // "1.0.0"

}  // namespace Application
