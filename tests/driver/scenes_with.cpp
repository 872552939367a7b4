#include "tests/driver/scenes_with.h"

#include "engine/assets/folders.h"
#include "engine/base/files.h"

#include <algorithm>
#include <functional>
#include <string_view>

namespace {

// Each test has a process of its own, which asks several times before it begins: so all are found at once, and quickly.
const std::vector<UsedPrefab>& AllUses() {
    static const auto s_uses = [] {
        static constexpr std::string_view Member = "\"prefab\": \"";
        const std::boyer_moore_horspool_searcher search(Member.begin(), Member.end());
        std::vector<UsedPrefab> uses;
        for (const auto& file : std::filesystem::directory_iterator(Folders::Content() / "scenes")) {
            const std::string text = files::Read(file.path()).value_or("");
            for (auto at = search(text.begin(), text.end()).second; at != text.end();
                 at = search(at, text.end()).second)
                uses.push_back({file.path().stem(), {at, std::find(at, text.end(), '"')}});
        }
        std::ranges::stable_sort(uses, {}, &UsedPrefab::scene);
        return uses;
    }();
    return s_uses;
}

}  // namespace

std::vector<UsedPrefab> UsesOf(const std::string& prefab) {
    std::vector<UsedPrefab> uses;
    for (const UsedPrefab& use : AllUses())
        if (use.prefab.starts_with(prefab)) uses.push_back(use);
    return uses;
}

std::vector<std::string> ScenesWith(const std::string& prefab) {
    std::vector<std::string> scenes;
    for (const auto& [scene, used] : UsesOf(prefab))
        if (scenes.empty() || scenes.back() != scene) scenes.push_back(scene);
    return scenes;
}
