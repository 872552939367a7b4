#include "engine/assets/folders.h"

#include <SDL_filesystem.h>

#include <memory>

namespace {

std::filesystem::path s_saves;

// The place that the system keeps for the data of games.
std::filesystem::path OwnFolder() {
    const std::unique_ptr<char, decltype(&SDL_free)> folder(SDL_GetPrefPath("", "the-tide-clock"), SDL_free);
    return folder ? folder.get() : "saves";
}

}  // namespace

// An installed game has its content beside the program; one that is being worked on has it in its sources.
std::filesystem::path Folders::Content() {
    std::error_code ignored;
    const auto beside = std::filesystem::read_symlink("/proc/self/exe", ignored).parent_path() / "content";
    return std::filesystem::is_directory(beside, ignored) ? beside : std::filesystem::path(CONTENT_DIR);
}

std::filesystem::path Folders::Baked() { return BAKED_DIR; }

std::filesystem::path Folders::Saves() {
    if (s_saves.empty()) s_saves = OwnFolder();
    return s_saves;
}

void Folders::SetSaves(const std::filesystem::path& folder) { s_saves = folder; }
