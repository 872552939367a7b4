#include "engine/assets/folders.h"

// An installed game has its content beside the program; one that is being worked on has it in its sources.
std::filesystem::path Folders::Content() {
    std::error_code ignored;
    const auto beside = std::filesystem::read_symlink("/proc/self/exe", ignored).parent_path() / "content";
    return std::filesystem::is_directory(beside, ignored) ? beside : std::filesystem::path(CONTENT_DIR);
}

std::filesystem::path Folders::Baked() { return BAKED_DIR; }
