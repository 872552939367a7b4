#include "engine/assets/folders.h"

#include <fstream>

// An installed game has its content beside the program; one that is being worked on has it in its sources.
std::filesystem::path Folders::Content() {
    std::error_code ignored;
    const auto beside = std::filesystem::read_symlink("/proc/self/exe", ignored).parent_path() / "content";
    return std::filesystem::is_directory(beside, ignored) ? beside : std::filesystem::path(CONTENT_DIR);
}

std::filesystem::path Folders::Baked() { return BAKED_DIR; }

// A drawing isn't needed once it is baked.
std::vector<std::string> Folders::Missing(const std::filesystem::path& list, const std::filesystem::path& content) {
    std::error_code ignored;
    std::vector<std::string> missing;
    std::ifstream lines(list);
    for (std::string name; std::getline(lines, name);)
        if (!std::filesystem::exists(content / name, ignored) &&
            !std::filesystem::exists((Baked() / name).replace_extension(".pixels"), ignored))
            missing.push_back(name);
    return missing;
}

std::vector<std::string> Folders::Missing() { return Missing(Baked() / "content_files", Content()); }
