#include "engine/assets/assets.h"

#include "engine/assets/folders.h"
#include "engine/base/report.h"

#include <algorithm>
#include <utility>

namespace {

struct LoaderEntry {
    std::type_index type;
    std::vector<std::string> endings;
    Assets::Loader load;
};

std::vector<LoaderEntry>& Loaders() {
    static std::vector<LoaderEntry> loaders;
    return loaders;
}

// An installed game has its content beside the program; one that is being worked on has it in its sources.
std::filesystem::path FindContent() {
    std::error_code ignored;
    const auto beside = std::filesystem::read_symlink("/proc/self/exe", ignored).parent_path() / "content";
    return std::filesystem::is_directory(beside, ignored) ? beside : std::filesystem::path(CONTENT_FOLDER);
}

}  // namespace

bool Assets::AddLoader(std::type_index type, std::vector<std::string> endings, Loader load) {
    Loaders().push_back({type, std::move(endings), load});
    return true;
}

Assets::Assets() {
    AddRoot(FindContent());
    AddRoot(Folders::Baked());
}

void Assets::AddRoot(std::filesystem::path folder) { _roots.insert(_roots.begin(), std::move(folder)); }

std::shared_ptr<void> Assets::Load(const std::string& key, std::type_index type) {
    std::string problem;
    const auto asset = Load(key, type, problem);
    if (!problem.empty()) Report::Error(problem);
    return asset;
}

std::shared_ptr<void> Assets::Load(const std::string& key, std::type_index type, std::string& problem) {
    const auto [entry, isNew] = _entries.try_emplace({key, type});
    if (isNew) entry->second = Read(key, type);
    problem = std::exchange(entry->second.problem, {});
    return entry->second.asset;
}

Assets::Entry Assets::Read(const std::string& key, std::type_index type) const {
    const auto loader =
        std::find_if(Loaders().begin(), Loaders().end(), [&](const LoaderEntry& l) { return l.type == type; });
    if (loader == Loaders().end()) return {nullptr, "nothing can load " + key};

    for (const auto& root : _roots)
        for (const std::string& ending : loader->endings) {
            const std::filesystem::path file = root / (key + ending);
            std::error_code ignored;
            if (!std::filesystem::is_regular_file(file, ignored)) continue;
            Entry entry;
            const Report::Aside aside(entry.problem);
            entry.asset = loader->load(key, file);
            return entry;
        }
    return {nullptr, "there is no '" + key + "' in content/"};
}

std::string Assets::KeyOf(const void* asset) const {
    for (const auto& [name, entry] : _entries)
        if (asset && entry.asset.get() == asset) return name.first;
    return {};
}

void Assets::ReleaseUnused() {
    std::erase_if(_entries, [](const auto& entry) { return entry.second.asset.use_count() == 1; });
}
