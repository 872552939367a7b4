#include "tests/driver/scenes_with.h"

#include "engine/assets/folders.h"
#include "engine/base/files.h"

#include <map>

namespace {

// Each test has a process of its own, which asks several times before it begins.
const std::map<std::string, std::string>& TextsOfScenes() {
    static const auto s_texts = [] {
        std::map<std::string, std::string> texts;
        for (const auto& file : std::filesystem::directory_iterator(Folders::Content() / "scenes"))
            texts[file.path().stem()] = files::Read(file.path()).value_or("");
        return texts;
    }();
    return s_texts;
}

}  // namespace

std::vector<UsedPrefab> UsesOf(const std::string& prefab) {
    static const std::string Member = "\"prefab\": \"";
    std::vector<UsedPrefab> uses;
    for (const auto& [scene, text] : TextsOfScenes())
        for (auto at = text.find(Member + prefab); at != text.npos; at = text.find(Member + prefab, at + 1)) {
            const auto begin = at + Member.size();
            uses.push_back({scene, text.substr(begin, text.find('"', begin) - begin)});
        }
    return uses;
}

std::vector<std::string> ScenesWith(const std::string& prefab) {
    std::vector<std::string> scenes;
    for (const auto& [scene, used] : UsesOf(prefab))
        if (scenes.empty() || scenes.back() != scene) scenes.push_back(scene);
    return scenes;
}
