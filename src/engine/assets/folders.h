#pragma once

#include <filesystem>

// Where the content lies: as authored, and the pictures baked from it at build time.
namespace Folders {

std::filesystem::path Content();
std::filesystem::path Baked();

}  // namespace Folders
