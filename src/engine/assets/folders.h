#pragma once

#include <filesystem>
#include <string>
#include <vector>

// Where things lie on this machine.
namespace Folders {

std::filesystem::path Content();  // as authored
std::filesystem::path Baked();    // the pictures made from it at build time

// Files that the build wrote down, a line for each, and that aren't there any more.
std::vector<std::string> Missing(const std::filesystem::path& list, const std::filesystem::path& content);
std::vector<std::string> Missing();

}  // namespace Folders
