#pragma once

#include <filesystem>

// Where things lie on this machine.
namespace Folders {

std::filesystem::path Content();  // as authored
std::filesystem::path Baked();    // the pictures made from it at build time

}  // namespace Folders
