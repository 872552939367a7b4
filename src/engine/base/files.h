#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace files {

// Empty if there is no such file or it can't be read.
std::optional<std::string> Read(const std::filesystem::path& file);

// Puts the whole content in place at once: after a crash or a full disk there is either the new file or
// the old one, never a part. Makes missing folders. False if it didn't work, which has been reported.
bool Write(const std::filesystem::path& file, std::string_view content);

}  // namespace files
